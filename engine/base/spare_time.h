#pragma once

namespace Engine {

/// What is drawn or read for the first time takes long. Where a player waits for the next frame, whoever does such work
/// asks here before each piece, and leaves for the next frame what this one has no time for.
class SpareTime {
 public:
  /// Begins a frame. Without a limit everything is done at once.
  static void Begin(bool limited);
  static bool IsLimited();
  static bool IsLeft();
  /// Earlier pieces have taken all of it. Unlike `IsLeft`, to ask this is no piece of work.
  static bool IsSpent();
  /// For what is under way and will be there in one of the next frames.
  static void Refuse();
  /// How often something was left for later since the frame began.
  static int Refusals();
};

}  // namespace Engine
