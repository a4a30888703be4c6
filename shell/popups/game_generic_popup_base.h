#pragma once

#include "shell/popups/lumo_generic_popup_base.h"

namespace Engine {
class Object;
}

/// Swings in, and its content unfolds a moment later.
class GameGenericPopupBase : public RezeZedi::LumoGenericPopupBase {
 protected:
  void ShowPopup() override;

 private:
  Ref<Engine::Object> content;

  BOOST_DESCRIBE_CLASS(GameGenericPopupBase, (RezeZedi::LumoGenericPopupBase), (), (), (content))
};
