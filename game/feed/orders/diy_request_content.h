#pragma once

#include "engine/ui/image.h"
#include "framework/views/game_view.h"
#include "game/feed/diy_request_config_data.h"
#include "game/feed/diy_request_signals.h"
#include "game/workshop/designs/diy_customized_control.h"

namespace Game::DIY::Request {

/// What an order asks for: a picture for each step, with the tool that it takes.
class DIYRequestContent : public Quarvel::GameView {
 public:
  void Init(const DIYRequestContentData& order);
  const std::vector<Ref<Engine::Object>>& Steps() const { return steps; }
  /// Only what belongs to this step stays; None brings all back.
  void ShowOnly(DIYStepType step);

  /// A tap leads to the thing in the workshop's list.
  bool IsStepClickable = false;

 private:
  void FillStepContent(Engine::Image& image, const DIYRequestContentStepData& step, DIYSceneType garment);

  std::string _stepTemplate = "request/content/step";

  std::vector<Ref<Engine::Object>> steps;
  std::vector<DIYRequestContentStepData> datas;

  Inject<DIYRequestConfigData> ConfigData;
  Inject<DIYConfigData> workshop;
  Inject<RezeZedi::LumoAssetControl> AssetControl;
  Inject<Customized::DIYCustomizedControl> customizedControl;

  BOOST_DESCRIBE_CLASS(DIYRequestContent, (Quarvel::GameView), (IsStepClickable), (), (_stepTemplate))
};

}  // namespace Game::DIY::Request
