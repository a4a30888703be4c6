#pragma once

#include <vector>

#include "engine/world/object.h"

/// Letters that hop one after the other, for as long as something loads.
class GameLoadingTxtAnim : public Engine::Component {
 public:
  void OnStart() override { StartRoutine(Hop()); }

 private:
  Routine Hop();

  std::vector<Ref<Engine::Object>> m_LoadingTxts;

  BOOST_DESCRIBE_CLASS(GameLoadingTxtAnim, (Engine::Component), (), (), (m_LoadingTxts))
};
