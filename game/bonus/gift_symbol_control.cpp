#include "game/bonus/gift_symbol_control.h"

LUMO_CLASS(GiftSymbolControl);

void GiftSymbolControl::OnRegister() {
  GameView::OnRegister();
  if (auto* symbol = GetObject().Find("gift_symbol")) symbol->SetActive(false);
}
