/*
 * Builds a row of cells from an order, one per step, with pictures of the tool and of the wished
 * item. Init makes the cells and keeps them in `_steps`; the other methods find them there by step
 * type. Showing and hiding go through SetShown, at once or as a tween. A tap on a cell sends the
 * step's data as a signal, where the context has one.
 */
#include "game/orders/diy_request_content.h"

#include "engine/base/find.h"
#include "engine/tween/tweens.h"
#include "engine/ui/rect.h"
#include "engine/world/world.h"
#include "game/data/game_audio_data.h"
#include "game/designs/diy_customized_control.h"
#include "shell/audio/lumo_audio.h"
#include "shell/buttons/lumo_ui_normal_button.h"
#include "shell/load/lumo_load.h"
#include "shell/load/lumo_sprite.h"

namespace Game::DIY::Request {

LUMO_CLASS(DIYRequestContent);

void DIYRequestContent::Init(const DIYRequestContentData& order) {
  // The list is emptied before it is filled again, so no destroyed cell stays in it.
  for (auto& step : std::exchange(_steps, {}))
    if (step.place) GetWorld().Destroy(*step.place);
  for (auto& data : order.StepDatas) {
    auto* place = RezeZedi::LumoLoad::Instantiate(_stepTemplate, &GetObject(), Engine::Keep::Local);
    // A step whose cell can't be made is left out; later calls for it find nothing.
    if (!place) continue;
    // The size is kept from the start, because hiding sets the width to 0 and showing must bring
    // it back.
    _steps.push_back({place, data.StepType, Engine::Rect::Of(*place)->Size()});
    if (const auto* tool = ConfigData->GetToolData(data.StepType))
      RezeZedi::LumoSprite::SetSprite(*place->Find("Cell/Tool")->Get<Engine::Image>(), tool->IconAssetPath);
    FillStepContent(*place->Find("Cell/Icon")->Get<Engine::Image>(), data, order.SceneType);
    auto& button = *place->Find("Cell")->Get<RezeZedi::LumoUINormalButton>();
    // Taken over here, so IsStepClickable must be set before Init; a later change doesn't reach
    // cells already made.
    button.handleClick = IsStepClickable;
    // The data is copied, as the order is a reference and may be gone by the time of the tap.
    button.OnClickEvent.AddListener(this, [this, data](RezeZedi::LumoUINormalButton&) {
      // Only the workshop has a list.
      if (auto& context = *ChooseContext(); context.Has<DIYRequestContentStepClickSignal>())
        context.Get<DIYRequestContentStepClickSignal>()->Dispatch(data);
    });
  }
}

void DIYRequestContent::FillStepContent(Engine::Image& image, const DIYRequestContentStepData& step,
                                        DIYSceneType garment) {
  // Patterns, stickers and custom patterns get their picture from the workshop's control; paints
  // and decorations have a path in their config. In both, an unknown item leaves the picture as it
  // is.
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
      // Cutting shows the finished dress, choosing a style the rough one. The picture comes from
      // the item that is known by the dress's id, and any gap on the way there leaves the image
      // alone.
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

void DIYRequestContent::ResetAllSteps() {
  for (auto& step : _steps) SetShown(step, true, 0);
}

void DIYRequestContent::ResetStep(DIYStepType shown) {
  // Also brings back a cell that was hidden before, if it is of this type. For a type the order
  // lacks, all cells vanish.
  for (auto& step : _steps) SetShown(step, step.step == shown, 0);
}

void DIYRequestContent::HideOtherStep(DIYStepType shown) {
  // The shown step is not touched, so one that is hidden already stays hidden.
  for (auto& step : _steps)
    if (step.step != shown) SetShown(step, false, 0.3);
}

void DIYRequestContent::SetShown(const StepContent& step, bool isShown, double seconds) {
  // The others close up while it shrinks.
  auto& rect = *Engine::Rect::Of(*step.place);
  auto& cell = *step.place->Find("Cell");
  // The width runs on the place and the scale on its cell, so both are cancelled. Otherwise a
  // shrinking begun by HideOtherStep would go on after a reset and hide the step again.
  Tweens::CancelAll(*step.place);
  Tweens::CancelAll(cell);
  // A cell 120 wide goes to width 0 and scale 0, and back to 120 and 1. The height is left alone.
  const float width = isShown ? step.size.x : 0, scale = isShown ? 1 : 0;
  if (seconds > 0) {
    Tweens::Property(rect, &Engine::Rect::Width, &Engine::Rect::SetWidth, width, seconds);
    Tweens::Scale(cell, scale, seconds);
  } else {
    rect.SetWidth(width);
    cell.SetLocalScale(glm::vec3(scale));
  }
}

void DIYRequestContent::ShowFlag(DIYStepType type, bool isGood) {
  // The first step of this type gets the flag; without one there is neither flag nor sound.
  const auto* step = Engine::Find(_steps, type, &StepContent::step);
  if (!step) return;
  auto* flag = step->place->Find("Cell/Flag");
  RezeZedi::LumoSprite::SetSprite(*flag->Get<Engine::Image>(), isGood ? "good" : "bad");
  flag->SetActive(true);
  // A second flag during the first one's tween starts over from double size.
  Tweens::CancelAll(*flag);
  Tweens::Scale(*flag, 1, 0.3).From(2).Ease(Engine::Ease::OutBack);
  if (isGood) RezeZedi::LumoAudio::PlaySound(LumoAudioID::Contest_Lighting_Up_Stars);
  else RezeZedi::LumoAudio::PlaySound(GameAudioData::Request_Follow_Unhappy);
}

}  // namespace Game::DIY::Request
