/*
 * Plays the native side of a phone on a desktop machine: facts about it, classes reached by name,
 * calls into the scene and addresses opened outside. Facts and classes are statics that live as
 * long as the program and can be changed from outside. `Tell` only queues a call; `Deliver` looks
 * for its receiver when the world gets to it.
 */
#include "engine/device/device.h"

#include <SDL.h>

#include <array>
#include <map>

#include "engine/base/log.h"
#include "engine/content/call.h"
#include "engine/world/world.h"

namespace Engine {

namespace {

std::map<std::string, std::shared_ptr<NativeObject>, std::less<>>& Classes() {
  static std::map<std::string, std::shared_ptr<NativeObject>, std::less<>> classes;
  return classes;
}

std::string Language() {
  std::string language = "en_US";
  // SDL lists the languages by preference, so only the first is read: "pt" with "BR" gives
  // "pt_BR", and without a country it stays "pt".
  if (SDL_Locale* locales = SDL_GetPreferredLocales()) {
    if (locales->language) {
      language = locales->language;
      if (locales->country) language += std::string("_") + locales->country;
    }
    SDL_free(locales);
  }
  return language;
}

DeviceFacts LookUp() {
  DeviceFacts facts;
  facts.model = "Simulated phone";
  facts.system = "Android OS 13 / API-33";
  facts.language = Language();
  facts.memory = SDL_GetSystemRAM();
  // A failed query sets 0, with which `PixelScale` gives 1.
  if (SDL_WasInit(SDL_INIT_VIDEO) && SDL_GetDisplayDPI(0, &facts.dpi, nullptr, nullptr) != 0) facts.dpi = 0;
  return facts;
}

void Deliver(const std::string& object, const std::string& operation, const std::string& text) {
  if (auto* found = World::Get().Find(object))
    for (auto& component : found->Components())
      if (!component->IsGone() && component->GetClass().FindOperation(operation)) {
        CallOperation(*component, operation, text);
        return;
      }
  Log::Warning("Nobody hears the device call {}.{}", object, operation);
}

}  // namespace

DeviceFacts& Device::Facts() {
  // Looked up once, at the first call; later calls give the same facts, with whatever was set in
  // them.
  static DeviceFacts facts = LookUp();
  return facts;
}

std::shared_ptr<NativeObject> Device::Class(std::string_view name) {
  const auto found = Classes().find(name);
  if (found != Classes().end()) return found->second;
  Log::Warning("The device has no {}", name);
  return nullptr;
}

void Device::SetClass(const std::string& name, std::shared_ptr<NativeObject> owner) {
  if (owner) Classes()[name] = std::move(owner);
  else Classes().erase(name);
}

void Device::Tell(std::string object, std::string operation, std::string text) {
  // The texts are copied, as the caller is done by then. The object is searched for on delivery,
  // so it needn't exist yet when this is called.
  World::Get().Later([=] { Deliver(object, operation, text); });
}

bool Device::OpenAddress(const std::string& address) {
  constexpr std::array<std::string_view, 3> kinds{"https://", "http://", "mailto:"};
  const auto matches = [&](std::string_view kind) { return address.starts_with(kind); };
  if (std::none_of(kinds.begin(), kinds.end(), matches)) {
    Log::Warning("\"{}\" is no page and no letter, and is not opened", address);
    return false;
  }
  // A letter may be long.
  Log::Info("Opens {}", address.substr(0, 200));
  // Played off-screen there is nobody to read it.
  const char* driver = SDL_GetCurrentVideoDriver();
  // Counts as opened, so the game goes on as it would on a screen.
  if (!driver || std::string_view(driver) == "offscreen" || std::string_view(driver) == "dummy") return true;
  return SDL_OpenURL(address.c_str()) == 0;
}

}  // namespace Engine
