#pragma once

#include <boost/describe/enum.hpp>

#include <map>

#include "engine/models/skinned_renderer.h"
#include "game/roles/dress/lumo_role_unit_base.h"

namespace Game {

enum class LumoRoleBoneID { None = 0, Root = 1, Head = 2, Body = 3 };
BOOST_DESCRIBE_ENUM(LumoRoleBoneID, None, Root, Head, Body)

enum class LumoRoleRendererID { None = 0, Head = 1, Body = 2, Eyelash = 3, EyeBall = 4, EyeBrow = 5, EyeLine = 6 };
BOOST_DESCRIBE_ENUM(LumoRoleRendererID, None, Head, Body, Eyelash, EyeBall, EyeBrow, EyeLine)

}  // namespace Game

namespace RezeZedi {

/// The parts of a body, whatever their models call them.
class LumoRoleBody : public LumoRoleUnitBase {
 public:
  void Init(LumoRoleEntity& owner) override;

  /// None when the body has no such bone.
  Engine::Object* GetBone(Game::LumoRoleBoneID id) const;
  /// Of what is worn now; none when nothing has it.
  Engine::SkinnedRenderer* GetRenderer(Game::LumoRoleRendererID id) const;

 private:
  std::map<Game::LumoRoleBoneID, std::string> boneNames;
  std::map<Game::LumoRoleRendererID, std::string> rendererNames;

  BOOST_DESCRIBE_CLASS(LumoRoleBody, (LumoRoleUnitBase), (), (), ())
};

}  // namespace RezeZedi
