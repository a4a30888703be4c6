#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/run/game_loop.h"

namespace Engine {

/// Plays the game by a script, one act a line: taps, drags, waits, pictures, expectations.
class Drive {
 public:
  Drive(GameLoop& loop, std::string_view script);
  /// As on an old phone in a calm hand: taps are held for a while, and one frame in ten is a long one.
  bool isSlow = false;

  /// False when a line could not be done; `Problem` says why in one sentence.
  bool Run();
  const std::string& Problem() const { return problem; }
  /// Its first act is "new player". Without that the game may begin with somebody who knows it.
  bool IsForNewPlayer() const { return FirstAct() < lines.size() && lines[FirstAct()].starts_with("new "); }
  /// The script wants to go on in a new process on the same data; these are the lines left.
  bool WantsRestart() const { return restarts; }
  std::string RestOfScript() const;

 private:
  struct Act;
  static const std::vector<Act>& Acts();
  using Words = std::vector<std::string>;
  /// The line where it stands.
  size_t FirstAct() const;

  /// Each throws what keeps it from being done.
  void New(const Words& words);
  void Wait(const Words& words);
  void Tap(const Words& words);
  void Hold(const Words& words);
  /// Two taps so quick that the second doesn't wait for what the first does.
  void Double(const Words& words);
  void Drag(const Words& words);
  /// The same, but the finger stays down until it drops what it has.
  void Carry(const Words& words);
  void Drop(const Words& words);
  void Drag2(const Words& words);
  void Pinch(const Words& words);
  void Twist(const Words& words);
  void Type(const Words& words);
  void Back(const Words& words);
  void Pause(const Words& words);
  void Resume(const Words& words);
  void Clock(const Words& words);
  /// From here on the same is drawn by lot each time, as long as the number is the same.
  void Chance(const Words& words);
  void AnswerAsPhone(const Words& words);
  void Picture(const Words& words);
  void Tree(const Words& words);
  void Show(const Words& words);
  void Expect(const Words& words);
  void Restart(const Words& words);
  void Quit(const Words& words);

  /// Lets time pass, in whole frames. `Pass` may end within a slow one.
  void Step(double seconds);
  void Pass(double seconds);
  void Tick();
  /// Lets the game answer what has been fed.
  void Settle();
  /// Where a finger has to go for something, once it can be touched.
  glm::vec2 Reach(const std::string& what);
  void Press(const std::string& what, double seconds);
  /// The places that a finger goes through, each as long after the one before.
  using Way = std::vector<glm::vec2>;
  Way WayThrough(const Words& words);
  /// Puts fingers down and moves them along their ways within the seconds; `Move` also lifts them.
  void Lead(const std::vector<Way>& fingers, double seconds);
  void Move(const std::vector<Way>& fingers, double seconds);

  GameLoop& loop;
  std::vector<std::string> lines;
  size_t at = 0;
  int frames = 0;
  /// What has passed of a frame that is under way.
  double passed = 0;
  /// Where the finger is that has not been lifted.
  glm::vec2 carried{0};
  std::string problem;
  bool restarts = false, quits = false;
};

}  // namespace Engine
