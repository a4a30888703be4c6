#pragma once

#include <functional>

#include "engine/draw/flat/particle_system.h"
#include "framework/views/game_view.h"
#include "game/gold/gold_signals.h"

/// A star that brings likes: drops in, bobs for a while, and flies home by itself or when it is touched. Its parent is
/// what moves.
class GameMoveStar : public Quarvel::GameView {
 public:
  /// It leaves its place.
  std::function<void(GameMoveStar&)> StartMoveEvent;
  /// It has arrived, with what it brings.
  std::function<void(int)> EndMoveEvent;
  int KeyIndex = 0;

  void init(const glm::vec3& start, Engine::Object& end, int value, int slot);
  void MoveToEnd();
  bool IsUnder(const glm::vec2& screenPoint) const;

  void OnDisable() override;

 protected:
  void AddListeners() override;

 private:
  Routine WaitToBeTaken();
  Routine FlyHome();
  void Arrive();

  Ref<Engine::ParticleSystem> m_DownParticle;
  Ref<Engine::Object> m_EndTransform;
  int m_StatusValue = 0;
  bool isOnItsWay = false;
  RoutineHandle m_DownRoutine;

  Inject<GameCollectStarSignal> collectSingal;

  BOOST_DESCRIBE_CLASS(GameMoveStar, (Quarvel::GameView), (), (), (m_DownParticle))
};
