#pragma once

#include "engine/ui/image.h"
#include "framework/views/game_view.h"
#include "game/orders/diy_request_config_data.h"
#include "game/orders/diy_request_signals.h"

namespace Game::DIY::Customized {
class DIYCustomizedControl;
}

namespace RezeZedi {
class LumoAssetControl;
}

namespace Game::DIY::Request {

/// What an order asks for: a picture for each step, with the tool that it takes.
class DIYRequestContent : public Quarvel::GameView {
 public:
  void Init(const DIYRequestContentData& order);

  /// All of it.
  void ResetAllSteps();
  /// Only the wish for this step.
  void ResetStep(DIYStepType step);
  /// The others shrink away.
  void HideOtherStep(DIYStepType step);

  /// A tick or a cross.
  void ShowFlag(DIYStepType step, bool isGood);

  /// A tap leads to the thing in the workshop's list.
  bool IsStepClickable = false;

 private:
  void FillStepContent(Engine::Image& image, const DIYRequestContentStepData& step, DIYSceneType garment);

  std::string _stepTemplate = "request/content/step";

  struct StepContent {
    Ref<Engine::Object> place;
    DIYStepType step;
    glm::vec2 size;
  };
  void SetShown(const StepContent& step, bool isShown, double seconds);
  std::vector<StepContent> _steps;

  Inject<DIYRequestConfigData> ConfigData;
  Inject<DIYConfigData> workshop;
  Inject<RezeZedi::LumoAssetControl> AssetControl;
  Inject<Customized::DIYCustomizedControl> customizedControl;

  BOOST_DESCRIBE_CLASS(DIYRequestContent, (Quarvel::GameView), (IsStepClickable), (), (_stepTemplate))
};

}  // namespace Game::DIY::Request
