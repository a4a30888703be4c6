#pragma once

#include "engine/ui/image.h"
#include "game/roles/catalogue/diy_config_data.h"

namespace Game::DIY {

/// Shows which steps a garment takes, and how far the player is.
class DIYStepProgress : public Engine::Component {
 public:
  void Show(const std::vector<DIYStepType>& steps, int current);

 private:
  struct Icon {
    DIYStepType step = DIYStepType::None;
    std::shared_ptr<Engine::Sprite> sprite;

    BOOST_DESCRIBE_CLASS(Icon, (), (step, sprite), (), ())
  };

  std::vector<Icon> icons;
  /// One for each step; what is in it as "Icon", "Chosen" and "Done".
  std::string itemTemplate;
  std::vector<Ref<Engine::Object>> shown;

  BOOST_DESCRIBE_CLASS(DIYStepProgress, (Engine::Component), (), (), (icons, itemTemplate))
};

}  // namespace Game::DIY
