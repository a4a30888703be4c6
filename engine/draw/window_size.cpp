#include "engine/draw/window_size.h"

#include <SDL.h>

#include <cstdlib>
#include <string_view>

namespace Engine {
namespace {

/// What the player has chosen for all programs, else what the display's driver says, else the X server.
float DotsPerInch() {
  // Loaded by hand: it is there only where it is used.
  auto* x11 = SDL_LoadObject("libX11.so.6");
  if (!x11) return 0;
  const auto open = reinterpret_cast<void* (*)(const char*)>(SDL_LoadFunction(x11, "XOpenDisplay"));
  const auto read = reinterpret_cast<char* (*)(void*, const char*, const char*)>(SDL_LoadFunction(x11, "XGetDefault"));
  const auto dots = reinterpret_cast<int (*)(void*, int)>(SDL_LoadFunction(x11, "XDisplayWidth"));
  const auto millimetres = reinterpret_cast<int (*)(void*, int)>(SDL_LoadFunction(x11, "XDisplayWidthMM"));
  const auto close = reinterpret_cast<int (*)(void*)>(SDL_LoadFunction(x11, "XCloseDisplay"));
  float dpi = 0;
  if (auto* display = open(nullptr)) {
    const char* chosen = read(display, "Xft", "dpi");
    if (chosen) dpi = std::strtof(chosen, nullptr);
    else if (SDL_GetDisplayDPI(0, nullptr, &dpi, nullptr) != 0)
      dpi = static_cast<float>(dots(display, 0)) * 25.4f / static_cast<float>(millimetres(display, 0));
    close(display);
  }
  SDL_UnloadObject(x11);
  return dpi;
}

}  // namespace

glm::ivec2 WindowSize(const glm::ivec2& wanted) {
  SDL_Rect room;
  if (SDL_GetDisplayUsableBounds(0, &room) != 0) return wanted;
  // Only X11 counts in the display's own dots; all others enlarge by themselves.
  const bool isX11 = SDL_GetCurrentVideoDriver() == std::string_view("x11");
  return WindowSize(wanted, isX11 ? DotsPerInch() : 0, {room.w, room.h});
}

glm::ivec2 WindowSize(const glm::ivec2& wanted, float dotsPerInch, const glm::ivec2& room) {
  constexpr float usual = 96, finest = 400;
  constexpr glm::vec2 windowFrame{16, 48};
  // Some displays say nonsense, televisions above all.
  const float scale = dotsPerInch > usual && dotsPerInch <= finest ? dotsPerInch / usual : 1;
  return glm::min(glm::vec2(wanted) * scale, glm::vec2(room) - windowFrame);
}

}  // namespace Engine
