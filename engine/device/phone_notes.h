#pragma once

#include <boost/describe.hpp>

#include <functional>
#include <map>
#include <string>
#include <vector>

#include "engine/base/dates.h"

namespace Engine {

/// A few words of the game's that the phone shows at their time, to call the player back.
struct PhoneNote {
  int id = 0;
  /// The text may be a text's key: she reads it in the language that she has by then.
  std::string title, text;
  /// In UTC.
  DateTime due;
  /// Seconds until it comes again; 0 when it comes once.
  int interval = 0;
  /// What kind of note it is. The player may refuse one kind only.
  std::string profile = {};
  /// For whoever hears of the tap.
  std::map<std::string, std::string> userData = {};

  BOOST_DESCRIBE_CLASS(PhoneNote, (), (id, title, text, due, interval, profile, userData), (), ())
};

/// The simulated phone's notes. It keeps them while the game is closed, and shows what has fallen due at the next start.
class PhoneNotes {
 public:
  /// In place of the one with that id.
  static void Keep(PhoneNote note);
  static void Forget(int id);
  static void ForgetAll();

  /// Gives those that are due, unless the player refuses "notes" or "notes PROFILE", and tells which she taps.
  /// One that comes again comes once for all its times that have passed.
  static std::vector<PhoneNote> Show(const std::function<void(const PhoneNote& note)>& tapped);
};

}  // namespace Engine
