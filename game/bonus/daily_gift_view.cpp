/*
 * Asks on every update whether a gift can be had, so that the full and the empty box swap by
 * themselves, and rattles every five seconds if there is one.
 */
#include "game/bonus/daily_gift_view.h"

#include "engine/animate/clip_player.h"
#include "engine/classes/class_info.h"
#include "engine/world/object.h"

LUMO_CLASS(DailyGiftView);

void DailyGiftView::OnStart() {
  GameView::OnStart();
  StartRoutine(Rattle());
}

void DailyGiftView::OnUpdate() {
  const bool isThere = data->DailyGiftAvailable();
  full->SetActive(isThere);
  empty->SetActive(!isThere);
}

Routine DailyGiftView::Rattle() {
  for (;;) {
    co_yield Engine::Seconds(5);
    if (data->DailyGiftAvailable()) Get<Engine::ClipPlayer>()->Play();
  }
}
