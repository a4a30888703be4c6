/*
 * Builds one object from a template for each step of an order and gives it the pictures of its
 * tool and of the thing wanted. Where that second picture comes from depends on the kind of step.
 * A tap is sent on as a signal with the step's data, if the context around has that signal. `Init`
 * can be called again for another order, and replaces what the last one built.
 */
#include "game/feed/orders/diy_request_content.h"

#include "engine/tween/tweens.h"
#include "engine/world/world.h"
#include "shell/buttons/lumo_ui_normal_button.h"
#include "shell/load/lumo_load.h"
#include "shell/load/lumo_sprite.h"

namespace Game::DIY::Request {

LUMO_CLASS(DIYRequestContent);

void DIYRequestContent::Init(const DIYRequestContentData& order) {
  // A step's object may already be gone, so the reference is tested before it is destroyed.
  for (auto& step : steps)
    if (step) GetWorld().Destroy(*step);
  steps.clear();
  datas = order.StepDatas;
  for (auto& data : datas) {
    auto* step = RezeZedi::LumoLoad::Instantiate(_stepTemplate, &GetObject(), Engine::Keep::Local);
    if (!step) continue;
    steps.emplace_back(step);
    if (const auto* tool = ConfigData->GetToolData(data.StepType))
      RezeZedi::LumoSprite::SetSprite(*step->Find("Tool")->Get<Engine::Image>(), tool->IconAssetPath);
    FillStepContent(*step->Find("Icon")->Get<Engine::Image>(), data, order.SceneType);
    auto& button = *step->Get<RezeZedi::LumoUINormalButton>();
    // Copied here, so `IsStepClickable` must be set before `Init`; a later change doesn't reach
    // buttons that exist.
    button.handleClick = IsStepClickable;
    // The step's data is captured by value, because `datas` is replaced by the next `Init`.
    button.OnClickEvent.AddListener(this, [this, data](RezeZedi::LumoUINormalButton&) {
      // Only the workshop has a list.
      if (auto& context = *ChooseContext(); context.Has<DIYRequestContentStepClickSignal>())
        context.Get<DIYRequestContentStepClickSignal>()->Dispatch(data);
    });
  }
}

void DIYRequestContent::FillStepContent(Engine::Image& image, const DIYRequestContentStepData& step,
                                        DIYSceneType garment) {
  // An unknown id or a missing config leaves the template's picture in place, here and in the
  // cases below.
  const auto showPattern = [&](const DIYPatternConfigData* config) {
    const auto* pattern = config ? config->GetItemData(step.ContentId) : nullptr;
    if (pattern) image.sprite = customizedControl->LoadPatternIcon(*pattern);
  };
  const auto showIcon = [&](const auto* config) {
    if (const auto* item = config ? config->GetItemData(step.ContentId) : nullptr)
      RezeZedi::LumoSprite::SetSprite(image, item->IconAssetPath);
  };
  switch (step.StepType) {
    case DIYStepType::Style:
    case DIYStepType::Cut: {
      const auto* scene = workshop->GetSceneConfigData(garment);
      const auto* item = scene ? scene->GetItemData(step.ContentId) : nullptr;
      // A Cut step shows the finished dress, a Style step the rough one, both from the same item
      // of the scene.
      const auto model = step.StepType == DIYStepType::Cut ? DIYTargetItemType::Final : DIYTargetItemType::Rough;
      const auto* dress = item ? item->GetDressData(model) : nullptr;
      auto* known = dress ? AssetControl->ConfigHolder()->GetItemHolder(dress->DressId) : nullptr;
      if (known) known->LoadIconImage(image);
      return;
    }
    case DIYStepType::Pattern: return showPattern(workshop->PatternConfigData());
    case DIYStepType::Sticker: return showPattern(workshop->StickerConfigData());
    case DIYStepType::Custom: return showPattern(workshop->PatternCustomConfigData());
    case DIYStepType::Paint: return showIcon(workshop->PaintConfigData());
    case DIYStepType::Decoration: return showIcon(workshop->DecorationConfigData());
    case DIYStepType::None: return;
  }
}

// Steps are only switched off, so another call can bring them back without a new `Init`.
void DIYRequestContent::ShowOnly(DIYStepType step) {
  for (size_t i = 0; i < steps.size(); ++i)
    steps[i]->SetActive(step == DIYStepType::None || datas[i].StepType == step);
}

}  // namespace Game::DIY::Request
