#pragma once

#include <glm/glm.hpp>

#include <chrono>
#include <memory>
#include <optional>
#include <string>

#include "engine/draw/render_target.h"

struct SDL_Window;

namespace Engine {

/// What the player looks at. Cameras draw into its picture, which is then shown in the window; where there is no
/// display, or no window is wanted, the picture is all there is.
class Screen {
 public:
  static Screen& Open(const std::string& title, int width, int height, bool window = true);
  /// The one that was opened, or else one without a window.
  static Screen& Get();
  /// False when this machine can't draw at all; said once in the log.
  static bool CanDraw();

  /// In pixels; known before anything is opened.
  static glm::ivec2 Size();
  static void Resize(int width, int height);
  /// Takes over the window's present size. True when it has changed.
  bool FollowWindow();
  /// The window is being given another size, and what fits it exactly would be of no use in a moment.
  static bool IsChanging();

  bool HasWindow() const { return hasWindow; }
  SDL_Window* Window() const { return window; }
  /// There is no graphics chip.
  bool IsPaintedByProcessor() const { return isPaintedByProcessor; }
  /// What stands for the window in lists and on its frame.
  void SetIcon(const Texture& icon);
  RenderTarget& Picture();
  /// How finely edges are drawn in its picture. With one, as without a graphics chip, they are smoothed afterwards.
  int samples = 4;
  std::shared_ptr<Texture> Read() { return Picture().Read(); }
  /// Shows the latest picture in the window, which opens with the first one.
  void Present();

 private:
  Screen(const std::string& title, bool wantsWindow);

  SDL_Window* window = nullptr;
  bool hasWindow = false, canDraw = false, isPaintedByProcessor = false, isShown = false;
  /// None once its size has been quiet for a while.
  std::optional<std::chrono::steady_clock::time_point> changedAt;
  std::unique_ptr<RenderTarget> picture;
};

}  // namespace Engine
