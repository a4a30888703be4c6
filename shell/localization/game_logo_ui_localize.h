#pragma once

#include "engine/ui/image.h"

namespace RezeZedi {

/// Shows the logo as people write it where the device comes from. It stands on screens that come before any choice.
class GameLogoUILocalize : public Engine::Component {
 public:
  void OnStart() override;

 private:
  Ref<Engine::Image> m_Image;
  std::shared_ptr<Engine::Sprite> m_English, m_Chinese;

  BOOST_DESCRIBE_CLASS(GameLogoUILocalize, (Engine::Component), (), (), (m_Image, m_English, m_Chinese))
};

}  // namespace RezeZedi
