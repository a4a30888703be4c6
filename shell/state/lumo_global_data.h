#pragma once

namespace Game {
enum class LumoSceneID : int;
}

namespace RezeZedi {

/// Which scene is open, which was before, and where a flow returns to.
class LumoGlobalData {
 public:
  virtual ~LumoGlobalData() = default;

  /// Of the change that runs, or ran last.
  static inline Game::LumoSceneID EnterSceneID{};
  /// Set once, when play first begins.
  static inline bool m_GamePlayIsStarted = false;

  Game::LumoSceneID CurSceneID() const { return curSceneID; }
  /// The one before becomes the front scene.
  void SetCurSceneID(Game::LumoSceneID id);
  Game::LumoSceneID FrontSceneID() const { return frontSceneID; }
  /// For a scene that no change has led to.
  void StartWith(Game::LumoSceneID id);
  Game::LumoSceneID BackToSceneID{};

  virtual bool CanShowInterstitialBetweenScene(Game::LumoSceneID previous, Game::LumoSceneID next) const;
  /// Forgets what videos have unlocked.
  virtual void ClearRvRelease() {}

 private:
  Game::LumoSceneID curSceneID{}, frontSceneID{};
};

}  // namespace RezeZedi
