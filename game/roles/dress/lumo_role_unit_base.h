#pragma once

#include "framework/views/game_view.h"

namespace RezeZedi {

class LumoRoleEntity;

/// One of the jobs that are done for a character.
class LumoRoleUnitBase : public Quarvel::GameView {
 public:
  /// Overrides call the base first.
  virtual void Init(LumoRoleEntity& role);
  LumoRoleEntity& Owner() const;

 private:
  Ref<LumoRoleEntity> owner;

  BOOST_DESCRIBE_CLASS(LumoRoleUnitBase, (Quarvel::GameView), (), (), ())
};

}  // namespace RezeZedi
