#pragma once

#include <boost/describe/class.hpp>
#include <string>

#include "engine/inject/signal.h"
#include "shell/ids/button_id.h"

namespace RezeZedi {

class LumoUINormalButton;

/// Who a button is: an id, or a text key.
struct LumoUIButtonIDProperty {
  LumoUIButtonIDProperty() = default;
  LumoUIButtonIDProperty(Game::LumoUIButtonID id) : id(id) {}
  LumoUIButtonIDProperty(std::string key) : key(std::move(key)), usesKey(true) {}
  LumoUIButtonIDProperty(const char* key) : LumoUIButtonIDProperty(std::string(key)) {}

  // Only one of them counts; the other stays at rest.
  Game::LumoUIButtonID id = Game::LumoUIButtonID::None;
  std::string key;
  bool usesKey = false;

  bool operator==(const LumoUIButtonIDProperty&) const = default;

  BOOST_DESCRIBE_CLASS(LumoUIButtonIDProperty, (), (id, key, usesKey), (), ())
};

/// This button was clicked.
struct LumoUIButtonClickSignal : Signal<LumoUINormalButton&> {};
/// Clicks every button of this identity, as if the player had.
struct LumoUIButtonTriggerClickSignal : Signal<LumoUIButtonIDProperty> {};

}  // namespace RezeZedi
