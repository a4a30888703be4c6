#pragma once

#include <chrono>
#include <cstdint>

namespace Engine {

using Nanoseconds = std::chrono::nanoseconds;
using WallTime = std::chrono::sys_time<Nanoseconds>;

/// The one clock: game time (scaled, one value for a whole frame), real time, and wall time with its zone.
/// Left alone it follows the machine; once `Step` was called only further steps move it.
class Clock {
 public:
  Clock();

  /// The world's; one that follows the machine while there is none.
  static const Clock& Current();
  /// None takes it back.
  static void SetCurrent(const Clock* clock);

  /// Seconds as the whole nanoseconds that waits and tweens count with, so that equal lengths end in one frame.
  static Nanoseconds Length(double seconds);

  /// Begins a frame with the real time that passed since the last one.
  void BeginFrame();
  /// Takes the clock out of the machine's hands and moves it on by hand; the next frame lasts that long.
  void Step(Nanoseconds length);
  void StepSeconds(double seconds);
  bool IsStepped() const { return stepped; }

  int64_t Frame() const { return frame; }
  Nanoseconds Game() const { return game; }
  double GameSeconds() const { return Seconds(game); }
  /// Length of this frame in game time, and in real time.
  float Delta() const { return static_cast<float>(Seconds(gameDelta)); }
  float RealDelta() const { return static_cast<float>(Seconds(realDelta)); }

  /// Real time at the beginning of this frame; what unscaled waits and tweens count with.
  Nanoseconds FrameReal() const { return real; }
  /// Real time since the start, read at the moment of the call.
  Nanoseconds RealNow() const;
  double RealNowSeconds() const { return Seconds(RealNow()); }

  float Scale() const { return scale; }
  void SetScale(float value);

  WallTime Now() const;
  void SetNow(WallTime time);
  /// How far local time is ahead of UTC at a moment.
  std::chrono::seconds ZoneOffset(WallTime at) const;
  void SetZoneOffset(std::chrono::seconds offset);

  static double Seconds(Nanoseconds length) { return std::chrono::duration<double>(length).count(); }

 private:
  Nanoseconds MachineReal() const;

  int64_t frame = 0;
  Nanoseconds game{0}, gameDelta{0}, real{0}, realDelta{0};
  /// What the next step will last, and how far `RealNow` is ahead of the frames.
  Nanoseconds pending{0}, apart{0};
  float scale = 1;
  bool stepped = false;
  std::chrono::steady_clock::time_point start;
  Nanoseconds wallShift{0};
  std::chrono::seconds zoneOffset{0};
  bool ownZone = false;
};

}  // namespace Engine
