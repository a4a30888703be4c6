#pragma once

#include <glm/glm.hpp>

#include <memory>
#include <string>
#include <string_view>

#include "engine/device/native_object.h"

namespace Engine {

/// What is known of the machine and of the program on it. Tests and tools may set it.
struct DeviceFacts {
  std::string identifier, version, productName;
  std::string platform = "Android";
  /// Where this platform's files lie among the shipped ones.
  std::string platformFolder = "Android";
  std::string model, system;
  int systemLevel = 33;
  /// "pt_BR", or only "pt".
  std::string language;
  /// 0 when the device doesn't say.
  float dpi = 0;
  /// Pixels for each of the units in which a phone measures what it lays over a game.
  float PixelScale() const { return dpi > 0 ? dpi / 160 : 1; }
  /// Megabytes of main memory; 0 when the device doesn't say.
  int memory = 0;
  /// Left, top, right and bottom pixels of the screen that a notch or round corners take.
  glm::vec4 unsafeEdges{0};
  /// Whoever types has the lower half of the screen covered.
  bool hasScreenKeyboard = false;
  bool isDebugBuild = false;
};

/// The phone's native side, reached by names and answering by names. Answers wait for the next frame's arrivals.
class Device {
 public:
  static DeviceFacts& Facts();

  /// A class's own methods and fields; none, and a log line, when the device has no such class.
  static std::shared_ptr<NativeObject> Class(std::string_view name);
  template <class... Values>
  static NativeValue Call(std::string_view className, std::string_view method, const Values&... arguments) {
    const auto owner = Class(className);
    return owner ? owner->Call(method, arguments...) : NativeValue();
  }
  /// A new object: what the class's method "new" gives.
  template <class... Values>
  static std::shared_ptr<NativeObject> New(std::string_view className, const Values&... arguments) {
    return Call(className, "new", arguments...).Object();
  }
  /// Gives the device a class, or takes it away with none.
  static void SetClass(const std::string& name, std::shared_ptr<NativeObject> owner);

  /// Calls an operation of a component on the scene object of that name, as the native side does it. Nobody there, or
  /// nobody who knows it, is a log line.
  static void Tell(std::string object, std::string operation, std::string text = "");

  /// Opens a page or a letter outside the game; other kinds of address are refused.
  static bool OpenAddress(const std::string& address);
};

}  // namespace Engine
