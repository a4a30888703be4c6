/*
 * Plays a script against the running game. Run splits each line into words, looks the first up in
 * the table of acts and calls what it finds; an act that can't be done throws, and Run turns that
 * into `problem` and stops. Acts feed touches, keys and text to Input or change the world
 * directly, then let time pass, and Tick is the one place where the loop steps. Places come from
 * DriveTarget, with Reach waiting until something can be touched. Carry leaves a finger down for a
 * later Drop, and restart and quit only raise flags that end Run.
 */
#include "engine/run/drive.h"

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <map>
#include <optional>

#include "engine/base/random.h"
#include "engine/base/texts.h"
#include "engine/device/phone.h"
#include "engine/draw/picture_file.h"
#include "engine/files/files.h"
#include "engine/run/drive_target.h"
#include "engine/run/scene_report.h"
#include "engine/touch/input.h"
#include "engine/ui/text.h"

namespace Engine {
namespace {

constexpr double frame = 1.0 / 60;
/// How long a script waits for what it expects to come, in the game's own time.
constexpr double patience = 60;

// What is slow.
constexpr double quickTap = 0.05, slowTap = 0.35;
constexpr double longFrame = 0.3;
constexpr int longFrameEvery = 10;

/// Words, of which those in quotes may hold blanks.
std::vector<std::string> Split(const std::string& line) {
  std::vector<std::string> words;
  for (size_t i = 0; i < line.size();) {
    if (line[i] == ' ' || line[i] == '\t') {
      ++i;
    } else if (line[i] == '"') {
      // A quote that isn't closed takes the rest of the line. Inside a word a quote is a plain
      // letter, so only a word that begins with one may hold blanks.
      const auto end = std::min(line.find('"', i + 1), line.size());
      words.push_back(line.substr(i + 1, end - i - 1));
      i = end + 1;
    } else {
      const auto end = std::min(line.find_first_of(" \t", i), line.size());
      words.push_back(line.substr(i, end - i));
      i = end;
    }
  }
  return words;
}

std::optional<double> AsNumber(const std::string& word) {
  double value = 0;
  int length = 0;
  // The %n tells how far the number reached: "2.5" is read whole, but "2.5s" stops after 3 of 4
  // letters and is no number.
  if (std::sscanf(word.c_str(), "%lf%n", &value, &length) != 1 || length != static_cast<int>(word.size())) return {};
  return value;
}

double Number(const std::string& word) {
  if (auto value = AsNumber(word)) return *value;
  throw DriveError("[" + word + "] is no number");
}

/// 45 is also what a game calls 44.9999.
bool IsSame(const std::string& value, const std::string& wanted) {
  const auto one = AsNumber(value), other = AsNumber(wanted);
  // "7" and "7.0" are the same, but as soon as one side is no number both have to match letter by
  // letter.
  return one && other ? std::abs(*one - *other) < 0.001 : value == wanted;
}

/// Where on its way something is after a part of it.
glm::vec2 Along(const std::vector<glm::vec2>& way, float part) {
  const float place = part * static_cast<float>(way.size() - 1);
  // Needs two places at least. With three and a part of 0.75, `place` is 1.5, halfway between the
  // second and the third. At a part of 1 the min keeps `last` on the final stretch, so that `last
  // + 1` exists.
  const auto last = std::min(static_cast<size_t>(place), way.size() - 2);
  return glm::mix(way[last], way[last + 1], place - static_cast<float>(last));
}

glm::vec2 Turned(const glm::vec2& arm, float degrees) {
  const float turn = glm::radians(degrees), s = std::sin(turn), c = std::cos(turn);
  return {arm.x * c - arm.y * s, arm.x * s + arm.y * c};
}

}  // namespace

// One row of the table. Run checks the number of words against `least` and `most` before it calls
// `run`, so an act may use its first `least` words without asking.
struct Drive::Act {
  const char* name;
  /// How many words follow, and what they are.
  size_t least, most;
  const char* usage;
  void (Drive::*run)(const Words&);
};

const std::vector<Drive::Act>& Drive::Acts() {
  static const std::vector<Act> acts{
      {"new", 1, 1, "player", &Drive::New},
      {"wait", 1, 3, "2.5 | scene NAME | [no] object T", &Drive::Wait},
      {"tap", 1, 1, "T", &Drive::Tap},
      {"hold", 2, 2, "T SECONDS", &Drive::Hold},
      {"double", 1, 2, "T [T]", &Drive::Double},
      {"drag", 2, 99, "T T ...", &Drive::Drag},
      {"carry", 2, 99, "T T ...", &Drive::Carry},
      {"drop", 0, 0, "", &Drive::Drop},
      {"drag2", 2, 2, "T T", &Drive::Drag2},
      {"pinch", 2, 2, "T FACTOR", &Drive::Pinch},
      {"twist", 2, 2, "T DEGREES", &Drive::Twist},
      {"type", 1, 1, "\"words\"", &Drive::Type},
      {"back", 0, 0, "", &Drive::Back},
      {"pause", 0, 0, "", &Drive::Pause},
      {"resume", 0, 0, "", &Drive::Resume},
      {"clock", 1, 1, "2026-01-02T08:00 | +24h", &Drive::Clock},
      {"chance", 1, 1, "NUMBER", &Drive::Chance},
      {"phone", 2, 2, "yes | no | silent SUBJECT", &Drive::AnswerAsPhone},
      {"picture", 1, 1, "FILE", &Drive::Picture},
      {"tree", 0, 0, "", &Drive::Tree},
      {"show", 1, 1, "T", &Drive::Show},
      {"expect", 2, 4, "[no] object T | text T \"words\" | text T key | field T Component.field value", &Drive::Expect},
      {"restart", 0, 0, "", &Drive::Restart},
      {"quit", 0, 0, "", &Drive::Quit},
  };
  return acts;
}

Drive::Drive(GameLoop& loop, std::string_view script) : loop(loop) {
  for (size_t begin = 0; begin <= script.size();) {
    const auto end = std::min(script.find('\n', begin), script.size());
    lines.emplace_back(script.substr(begin, end - begin));
    begin = end + 1;
  }
}

size_t Drive::FirstAct() const {
  size_t line = 0;
  while (line < lines.size() && (Split(lines[line]).empty() || lines[line][0] == '#')) ++line;
  return line;
}

bool Drive::Run() {
  // After restart or quit `at` still moves on before the loop ends, so it stands on the line that
  // comes next.
  for (; at < lines.size() && !restarts && !quits; ++at) {
    auto words = Split(lines[at]);
    if (words.empty() || words[0][0] == '#') continue;
    auto act = std::find_if(Acts().begin(), Acts().end(), [&](auto& one) { return one.name == words[0]; });
    try {
      if (act == Acts().end()) {
        std::string known;
        for (auto& one : Acts()) known.append(known.empty() ? "" : ", ").append(one.name);
        throw DriveError("there is no such act, only " + known);
      }
      words.erase(words.begin());
      if (words.size() < act->least || words.size() > act->most)
        throw DriveError(fmt::format("it reads: {} {}", act->name, act->usage));
      (this->*act->run)(words);
    } catch (const std::runtime_error& error) {
      problem = fmt::format("line {}, {}: {}", at + 1, lines[at], error.what());
      return false;
    }
  }
  return true;
}

std::string Drive::RestOfScript() const {
  // Lines keep their numbers.
  std::string rest(at, '\n');
  for (auto i = at; i < lines.size(); ++i) rest += lines[i] + "\n";
  return rest;
}

// Changes nothing itself, as IsForNewPlayer is what tells it to the outside; here only its place
// in the script is checked.
void Drive::New(const Words& words) {
  if (words[0] != "player" || at != FirstAct()) throw DriveError("a script may begin with: new player");
}

void Drive::Step(double seconds) {
  // Pass may leave a long frame under way; ticking on until `passed` is 0 makes sure that the loop
  // has stepped since the last input was fed.
  Pass(seconds);
  while (passed > 0) Tick();
}

void Drive::Pass(double seconds) {
  // Rounded, but one frame at least: 0.05 seconds are 3 ticks, 0.001 is 1.
  for (int i = 0, count = std::max(1, static_cast<int>(std::lround(seconds / frame))); i < count; ++i) Tick();
}

void Drive::Tick() {
  passed += frame;
  // What the fingers do meanwhile arrives together.
  if (isSlow && frames % longFrameEvery == 0 && passed < longFrame) return;
  // Grows only when the loop steps, so a long frame stays the one that is due while about 18 ticks
  // gather for it; nine short ones follow.
  ++frames;
  loop.Step(std::exchange(passed, 0));
  if (loop.GetWorld().HasQuit()) throw DriveError("the game has quit");
}

void Drive::Settle() {
  Step(frame);
  Step(frame);
}

glm::vec2 Drive::Reach(const std::string& what) {
  // Tries again a frame later whatever the reason was, be it that the thing isn't there yet or
  // that something covers it. When patience runs out, the last reason goes on to Run.
  for (double waited = 0;; waited += frame) try {
      return DriveTarget::Touchable(what);
    } catch (const DriveError&) {
      if (waited > patience) throw;
      Step(frame);
    }
}

void Drive::Wait(const Words& words) {
  if (words.size() == 1) return Step(Number(words[0]));
  // Serves twice below: as an index it steps over the "no", and compared with what was found it
  // turns the question round.
  const bool leaves = words[0] == "no" && words[1] == "object";
  const auto& [kind, name] = std::tie(words[leaves], words.back());
  if ((kind != "scene" && kind != "object") || words.size() != (leaves ? 3 : 2))
    throw DriveError("it waits for a scene or an object");
  auto& scenes = loop.GetWorld().scenes;
  auto isSo = [&] {
    if (kind == "object") return (DriveTarget::Find(name) != nullptr) != leaves;
    return std::any_of(scenes.Open().begin(), scenes.Open().end(), [&](auto& scene) { return scene->name == name; });
  };
  for (double waited = 0; !isSo(); waited += frame) {
    if (waited > patience)
      throw DriveError(fmt::format("it did not {}; the scene is [{}]", leaves ? "go" : "come", scenes.Active().name));
    Step(frame);
  }
  // One more, so that what has come has also started.
  Step(frame);
}

void Drive::Lead(const std::vector<Way>& fingers, double seconds) {
  // 0.4 seconds are 24 steps and so 25 places, from the start at part 0 to the end at part 1.
  const int steps = std::max(1, static_cast<int>(std::lround(seconds / frame)));
  for (int step = 0; step <= steps; ++step) {
    const float part = static_cast<float>(step) / static_cast<float>(steps);
    for (int id = 0; id < static_cast<int>(fingers.size()); ++id)
      Input::FeedTouch(id, step == 0 ? TouchPhase::Began : TouchPhase::Moved, Along(fingers[id], part));
    // With Pass instead of Step, several moves may fall into one long frame in a slow run.
    Pass(frame);
  }
}

void Drive::Move(const std::vector<Way>& fingers, double seconds) {
  Lead(fingers, seconds);
  // Rests a moment before it lifts, so that nothing is thrown.
  Step(0.1);
  for (int id = 0; id < static_cast<int>(fingers.size()); ++id)
    Input::FeedTouch(id, TouchPhase::Ended, fingers[id].back());
  Settle();
}

void Drive::Tap(const Words& words) { Press(words[0], isSlow ? slowTap : quickTap); }

void Drive::Hold(const Words& words) { Press(words[0], Number(words[1])); }

void Drive::Press(const std::string& what, double seconds) {
  // The place is settled before the finger goes down; should the thing move while it is held, the
  // finger doesn't follow.
  const auto point = Reach(what);
  Input::FeedTouch(0, TouchPhase::Began, point);
  Step(seconds);
  Input::FeedTouch(0, TouchPhase::Ended, point);
  Settle();
}

void Drive::Double(const Words& words) {
  // Both places are found before the first tap, since that tap may take the second thing away.
  // Only the first has to be touchable; with one word both are the same.
  const auto first = Reach(words[0]), second = DriveTarget::Place(words.back());
  for (auto& point : {first, second}) {
    Input::FeedTouch(0, TouchPhase::Began, point);
    Pass(quickTap);
    Input::FeedTouch(0, TouchPhase::Ended, point);
    Pass(quickTap);
  }
  Settle();
}

Drive::Way Drive::WayThrough(const Words& words) {
  Way way{Reach(words[0])};
  // Only the start has to be touchable; the other places just have to be found, and may be covered
  // or outside of the screen.
  for (size_t i = 1; i < words.size(); ++i) way.push_back(DriveTarget::Place(words[i]));
  return way;
}

void Drive::Drag(const Words& words) { Move({WayThrough(words)}, 0.4); }

void Drive::Carry(const Words& words) {
  const auto way = WayThrough(words);
  Lead({way}, 0.4);
  Step(frame);
  // Touch 0 stays down, and Drop has to know where to lift it.
  carried = way.back();
}

void Drive::Drop(const Words&) {
  Input::FeedTouch(0, TouchPhase::Ended, carried);
  Settle();
}

void Drive::Drag2(const Words& words) {
  const auto from = Reach(words[0]), to = DriveTarget::Place(words[1]);
  const glm::vec2 beside(60, 0);
  Move({{from - beside, to - beside}, {from + beside, to + beside}}, 0.4);
}

void Drive::Pinch(const Words& words) {
  const auto middle = Reach(words[0]);
  // With a factor of 2 the fingers go from 160 apart to 320; below 1 they close in.
  const glm::vec2 arm(80, 0), after = arm * static_cast<float>(Number(words[1]));
  Move({{middle - arm, middle - after}, {middle + arm, middle + after}}, 0.4);
}

void Drive::Twist(const Words& words) {
  const auto middle = Reach(words[0]);
  // To the right is clockwise, as a hand would turn a button.
  const float degrees = -static_cast<float>(Number(words[1]));
  const glm::vec2 arm(80, 0);
  for (int id = 0; id < 2; ++id) Input::FeedTouch(id, TouchPhase::Began, middle + (id ? arm : -arm));
  // Move would lead the fingers along straight lines, nearer to each other on the way and at 180
  // degrees through the middle. Here they keep to a circle: for 90 degrees each step turns them by
  // 3.75.
  constexpr int steps = 24;
  for (int step = 1; step <= steps; ++step) {
    Step(frame);
    const auto now = Turned(arm, degrees * static_cast<float>(step) / steps);
    for (int id = 0; id < 2; ++id) Input::FeedTouch(id, TouchPhase::Moved, middle + (id ? now : -now));
  }
  Step(frame);
  const auto end = Turned(arm, degrees);
  for (int id = 0; id < 2; ++id) Input::FeedTouch(id, TouchPhase::Ended, middle + (id ? end : -end));
  Settle();
}

void Drive::Type(const Words& words) {
  Input::FeedText(words[0]);
  Settle();
}

void Drive::Back(const Words&) {
  Input::FeedKey(Key::Back, true);
  Step(0.05);
  Input::FeedKey(Key::Back, false);
  Settle();
}

void Drive::Pause(const Words&) {
  loop.GetWorld().SetPaused(true);
  Step(frame);
}

void Drive::Resume(const Words&) {
  loop.GetWorld().SetPaused(false);
  Step(frame);
}

void Drive::Clock(const Words& words) {
  auto& clock = loop.GetWorld().clock;
  int year = 0, month = 0, day = 0, hour = 0, minute = 0;
  double count = 0;
  char unit = 0;
  if (std::sscanf(words[0].c_str(), "%d-%d-%dT%d:%d", &year, &month, &day, &hour, &minute) == 5) {
    const auto date = std::chrono::year(year) / month / day;
    if (!date.ok()) throw DriveError("there is no such day");
    const WallTime local = std::chrono::sys_days(date) + std::chrono::hours(hour) + std::chrono::minutes(minute);
    // The script gives local time, so the zone's offset comes off: 08:00 in a zone two hours ahead
    // is set as 06:00.
    clock.SetNow(local - clock.ZoneOffset(local));
  } else if (std::sscanf(words[0].c_str(), "+%lf%c", &count, &unit) == 2 &&
             (unit == 'h' || unit == 'm' || unit == 's')) {
    clock.SetNow(clock.Now() + Clock::Length(count * (unit == 'h' ? 3600 : unit == 'm' ? 60 : 1)));
  } else {
    throw DriveError("a time reads 2026-01-02T08:00, +24h, +30m or +5s");
  }
  Step(frame);
}

void Drive::Chance(const Words& words) { Random::Shared().Seed(static_cast<uint64_t>(Number(words[0]))); }

void Drive::AnswerAsPhone(const Words& words) {
  const std::map<std::string, Phone::Answer> answers{
      {"yes", Phone::Answer::Yes}, {"no", Phone::Answer::No}, {"silent", Phone::Answer::Silence}};
  const auto found = answers.find(words[0]);
  if (found == answers.end()) throw DriveError("a phone says yes or no, or is silent");
  Phone::Get().SetAnswer(words[1], found->second);
}

void Drive::Picture(const Words& words) {
  if (!Files::Write(words[0], PictureFile::WritePng(*loop.TakePicture()))) throw DriveError("it could not be written");
}

// Written with fputs, as printf would take a percent sign in a name for a format.
void Drive::Tree(const Words&) { std::fputs(SceneReport::Tree().c_str(), stdout); }

void Drive::Show(const Words& words) { std::fputs(SceneReport::Of(DriveTarget::Need(words[0])).c_str(), stdout); }

// Looks once and doesn't wait, unlike Wait and the touches that go through Reach; what takes time
// to come needs a wait line before it.
void Drive::Expect(const Words& words) {
  if (words[0] == "object" && words.size() == 2) {
    DriveTarget::Need(words[1]);
  } else if (words[0] == "no" && words[1] == "object" && words.size() == 3) {
    if (auto* found = DriveTarget::Find(words[2])) throw DriveError("it is there: [" + found->Path() + "]");
  } else if (words[0] == "text" && words.size() == 3) {
    auto* text = DriveTarget::Need(words[1]).GetInChildren<Text>();
    if (!text) throw DriveError("it shows no text");
    if (text->words != TextOf(words[2])) throw DriveError("it says \"" + text->words + "\"");
  } else if (words[0] == "field" && words.size() == 4) {
    const auto value = SceneReport::Field(DriveTarget::Need(words[1]), words[2]);
    if (!IsSame(value, words[3])) throw DriveError("it is " + value);
  } else {
    throw DriveError("it expects: [no] object T, text T \"words\", or field T Component.field value");
  }
}

// Run ends before the next line and returns true, so the caller has to ask WantsRestart to tell
// this from the end of the script.
void Drive::Restart(const Words&) { restarts = true; }
void Drive::Quit(const Words&) { quits = true; }

}  // namespace Engine
