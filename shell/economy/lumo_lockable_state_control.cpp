/*
 * Decides from the item's price and the model whether the badge shows a price, and buys the item
 * on a tap. InitState stores both and makes the first refresh. Later refreshes come from the
 * signal and from Purchase, and each leaves its result in m_LabelState. IsPurchased and Purchase
 * read that stored state, so they are only as fresh as the last UpdateState.
 */
#include "shell/economy/lumo_lockable_state_control.h"

#include "engine/ui/text.h"
#include "shell/economy/i_lumo_lock_state_model.h"
#include "shell/state/device_signals.h"

namespace RezeZedi {

LUMO_CLASS(LumoLockableStateControl);

namespace {

void Write(const Ref<Engine::Object>& label, const std::string& words) {
  if (auto* text = label ? label->GetInChildren<Engine::Text>(true) : nullptr) text->words = words;
}
void Show(const Ref<Engine::Object>& label, bool isShown) {
  if (label) label->SetActive(isShown);
}

}  // namespace

void LumoLockableStateControl::AddListeners() {
  GameView::AddListeners();
  refreshRvSignal->AddListener(this, &LumoLockableStateControl::UpdateState);
}

void LumoLockableStateControl::InitState(LumoLockableItemData data, std::shared_ptr<ILumoLockStateModel> model) {
  m_StateData = std::move(data);
  m_StateModel = std::move(model);
  m_IsInited = true;
  // With a price of 0 the label stays hidden, so it needs no text.
  if (m_StateData.price > 0) Write(m_PriceLabel, PriceText());
  if (m_StateData.lockType == LumoLockType::Level && m_StateData.level > 0)
    Write(m_LevelLabel, std::to_string(m_StateData.level));
  UpdateState();
}

LumoLockableStateControl::LabelState LumoLockableStateControl::GetLabelState() const {
  if (m_StateModel && m_StateModel->IsItemPurchased(m_StateData.itemId)) return LabelState::None;
  return m_StateData.price > 0 ? LabelState::Price : LabelState::None;
}

void LumoLockableStateControl::UpdateState() {
  // The refresh signal can come before InitState has supplied the data.
  if (!m_IsInited) return;
  m_LabelState = GetLabelState();
  Show(m_PriceLabel, m_LabelState == LabelState::Price);
  for (auto* label : {&m_GetFreeLabel, &m_LockLabel, &m_LevelLabel}) Show(*label, false);
}

void LumoLockableStateControl::Work() {
  // It may be set anew while it runs.
  const auto release = OnReleased;
  if (Purchase() && release) release();
}

bool LumoLockableStateControl::Purchase() {
  // A free item, a bought one and one without a model all stop here, and Work then runs no
  // release.
  if (!m_StateModel || m_LabelState != LabelState::Price) return false;
  m_StateModel->PurchaseItem(m_StateData.itemId);
  UpdateState();
  return true;
}

}  // namespace RezeZedi
