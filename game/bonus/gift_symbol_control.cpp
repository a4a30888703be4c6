/*
 * Switches off the child object "gift_symbol" at registration, if the view has one.
 */
#include "game/bonus/gift_symbol_control.h"

#include "engine/classes/class_info.h"
#include "engine/world/object.h"

LUMO_CLASS(GiftSymbolControl);

void GiftSymbolControl::OnRegister() {
  GameView::OnRegister();
  if (auto* symbol = GetObject().Find("gift_symbol")) symbol->SetActive(false);
}
