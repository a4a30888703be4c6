/*
 * Opens the one window and GL context of the program and keeps the picture that cameras draw into.
 * Whatever asks first opens it, without a window if need be. The size is shared by all functions
 * here and can be set before opening; later the window may change it, and the next request for the
 * picture then makes a new one. Presenting stretches the picture over the window and, once
 * resizing has been quiet, empties the sprite atlas.
 */
#include "engine/draw/screen.h"

#include <GLES3/gl3.h>
#include <SDL.h>

#include <algorithm>
#include <cstring>

#include "engine/base/log.h"
#include "engine/draw/gpu/sprite_atlas.h"
#include "engine/draw/window_size.h"

namespace Engine {

namespace {

glm::ivec2 size{1366, 768};
// Never deleted: pictures that outlive everything else still need its GPU.
Screen* opened = nullptr;

bool StartVideo(bool wantsWindow) {
  if (SDL_WasInit(SDL_INIT_VIDEO)) return true;
  // The click that brings the player back from another window is one like any other.
  SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
  // As a finger the left button is pressed anew even if SDL missed that it was let go over another window.
  SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "1");
  if (wantsWindow && SDL_InitSubSystem(SDL_INIT_VIDEO) == 0) return true;
  // Reached when no window is wanted or there is no display. The priority outranks a driver chosen
  // in the environment.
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
    // Asks for the driver that really runs, as video may have been started before or have fallen
    // back.
    const bool display = std::strcmp(SDL_GetCurrentVideoDriver(), "offscreen") != 0;
    hasWindow = wantsWindow && display;
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    const Uint32 look = hasWindow ? SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI : 0;
    // Without a visible window a tiny hidden one is enough: it only carries the context, and
    // drawing goes into the picture.
    const auto outer = hasWindow ? WindowSize(size) : glm::ivec2(16);
    window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, outer.x, outer.y,
                              SDL_WINDOW_OPENGL | SDL_WINDOW_HIDDEN | look);
    canDraw = window && SDL_GL_CreateContext(window);
  }
  if (!canDraw) Log::Error("Nothing can be drawn on this machine: {}", SDL_GetError());
  else if (hasWindow) SDL_GL_SetSwapInterval(1);
  isPaintedByProcessor = canDraw && IsSoftware();
  // Every further sample would cost the processor time.
  if (isPaintedByProcessor) samples = 1;
}

Screen& Screen::Open(const std::string& title, int width, int height, bool window) {
  Resize(width, height);
  // Only the first call decides on title and window; later ones just change the size.
  if (!opened) opened = new Screen(title, window);
  opened->FollowWindow();
  // Taking over the window's size at the start is no resizing by the player.
  opened->changedAt.reset();
  return *opened;
}

Screen& Screen::Get() { return opened ? *opened : Open("", size.x, size.y, false); }

bool Screen::CanDraw() { return Get().canDraw; }

glm::ivec2 Screen::Size() { return size; }

void Screen::Resize(int width, int height) {
  const glm::ivec2 wanted{std::max(width, 1), std::max(height, 1)};
  // Spares the atlas when nothing changes.
  if (wanted == size) return;
  size = wanted;
  SpriteAtlas::Clear();  // Everything is shown in another size from now on.
}

bool Screen::FollowWindow() {
  if (!hasWindow) return false;
  const auto before = size;
  int width, height;
  SDL_GL_GetDrawableSize(window, &width, &height);
  // A size of 0 is passed over, so the last usable one stays.
  if (width > 0 && height > 0) size = {width, height};
  if (size == before) return false;
  // Starts the quiet time anew at each change. The atlas is left alone here, or it would be
  // emptied at every step of a drag.
  changedAt = std::chrono::steady_clock::now();
  return true;
}

bool Screen::IsChanging() { return opened && opened->changedAt; }

void Screen::SetIcon(const Texture& icon) {
  if (!hasWindow) return;
  auto* surface = SDL_CreateRGBSurfaceWithFormat(0, icon.Width(), icon.Height(), 32, SDL_PIXELFORMAT_RGBA32);
  const auto pixels = icon.Pixels();
  // The icon's rows start at the bottom, the surface's at the top.
  for (int y = 0; y < surface->h; ++y)
    std::memcpy(static_cast<char*>(surface->pixels) + y * surface->pitch, &pixels[(surface->h - 1 - y) * surface->w],
                surface->w * sizeof(pixels[0]));
  SDL_SetWindowIcon(window, surface);
  SDL_FreeSurface(surface);
}

RenderTarget& Screen::Picture() {
  // A change of size or `samples` takes effect here. The old picture is deleted then, so a
  // reference from an earlier call must not be kept.
  if (!picture || picture->Width() != size.x || picture->Height() != size.y || picture->Samples() != samples)
    picture = std::make_unique<RenderTarget>(size.x, size.y, PixelFormat::Rgba32, samples);
  return *picture;
}

void Screen::Present() {
  // Until the first one of a new size is drawn, the last one stretches.
  if (!hasWindow || !canDraw || !picture) return;
  // The window stays hidden until there is something to show, and is shown just once.
  if (!std::exchange(isShown, true)) SDL_ShowWindow(window);
  int width, height;
  SDL_GL_GetDrawableSize(window, &width, &height);
  picture->Show(width, height);
  SDL_GL_SwapWindow(window);

  constexpr auto quiet = std::chrono::milliseconds(200);
  // With changes at 0 and 150 ms, the first call from 350 ms on gets past this line.
  if (!changedAt || std::chrono::steady_clock::now() - *changedAt < quiet) return;
  changedAt.reset();
  SpriteAtlas::Clear();
}

}  // namespace Engine
