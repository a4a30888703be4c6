#include "engine/draw/screen.h"

#include <GLES3/gl3.h>
#include <SDL.h>

#include <algorithm>
#include <cstring>

#include "engine/base/log.h"
#include "engine/draw/gpu/sprite_atlas.h"

namespace Engine {

namespace {

glm::ivec2 size{1366, 768};
// Never deleted: pictures that outlive everything else still need its GPU.
Screen* opened = nullptr;

bool StartVideo(bool wantsWindow) {
  if (SDL_WasInit(SDL_INIT_VIDEO)) return true;
  if (wantsWindow && SDL_InitSubSystem(SDL_INIT_VIDEO) == 0) return true;
  SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "offscreen", SDL_HINT_OVERRIDE);
  return SDL_InitSubSystem(SDL_INIT_VIDEO) == 0;
}

bool IsSoftware() {
  const std::string renderer = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
  constexpr const char* known[] = {"llvmpipe", "softpipe", "swrast", "SwiftShader"};
  return std::any_of(std::begin(known), std::end(known),
                     [&](auto* name) { return renderer.find(name) != std::string::npos; });
}

}  // namespace

Screen::Screen(const std::string& title, bool wantsWindow) {
  if (StartVideo(wantsWindow)) {
    const bool display = std::strcmp(SDL_GetCurrentVideoDriver(), "offscreen") != 0;
    hasWindow = wantsWindow && display;
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    const Uint32 look = hasWindow ? SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI : 0;
    window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, hasWindow ? size.x : 16,
                              hasWindow ? size.y : 16, SDL_WINDOW_OPENGL | SDL_WINDOW_HIDDEN | look);
    canDraw = window && SDL_GL_CreateContext(window);
  }
  if (!canDraw) Log::Error("Nothing can be drawn on this machine: {}", SDL_GetError());
  else if (hasWindow) SDL_GL_SetSwapInterval(1);
  isPaintedByProcessor = canDraw && IsSoftware();
  if (isPaintedByProcessor) samples = 1;
}

Screen& Screen::Open(const std::string& title, int width, int height, bool window) {
  Resize(width, height);
  if (!opened) {
    opened = new Screen(title, window);
    opened->FollowWindow();
  }
  return *opened;
}

Screen& Screen::Get() { return opened ? *opened : Open("", size.x, size.y, false); }

bool Screen::CanDraw() { return Get().canDraw; }

glm::ivec2 Screen::Size() { return size; }

void Screen::Resize(int width, int height) {
  const glm::ivec2 wanted{std::max(width, 1), std::max(height, 1)};
  if (wanted == size) return;
  size = wanted;
  SpriteAtlas::Clear();  // Everything is shown in another size from now on.
}

bool Screen::FollowWindow() {
  if (!hasWindow) return false;
  const auto before = size;
  int width, height;
  SDL_GL_GetDrawableSize(window, &width, &height);
  if (width > 0 && height > 0) Resize(width, height);
  return size != before;
}

RenderTarget& Screen::Picture() {
  if (!picture || picture->Width() != size.x || picture->Height() != size.y || picture->Samples() != samples)
    picture = std::make_unique<RenderTarget>(size.x, size.y, PixelFormat::Rgba32, samples);
  return *picture;
}

void Screen::Present() {
  if (!hasWindow || !canDraw) return;
  auto& shown = Picture();
  SDL_ShowWindow(window);  // Not before there is something to see.
  int width, height;
  SDL_GL_GetDrawableSize(window, &width, &height);
  shown.Show(width, height);
  SDL_GL_SwapWindow(window);
}

}  // namespace Engine
