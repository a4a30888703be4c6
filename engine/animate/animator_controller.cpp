/*
 * Reads controllers from JSON and finds their states and clips by name. The loader gathers clips
 * from models and single files, adds a state for each clip that none plays, and then reports names
 * that lead nowhere, yet still hands out the controller. Clips can later be replaced by name, in
 * the slots that the file lists.
 */
#include "engine/animate/animator_controller.h"

#include <algorithm>

#include "engine/base/log.h"
#include "engine/classes/json.h"
#include "engine/content/content_check.h"
#include "engine/content/resources.h"
#include "engine/files/content_files.h"
#include "engine/models/model.h"

namespace Engine {

LUMO_CLASS(StateBehaviour);

namespace {

// A new field must also be named in the macro below, or reflection doesn't see it.
struct ControllerFile {
  std::vector<std::string> models, clips, overrides;
  std::string start;
  std::vector<AnimatorState> states;
  std::vector<AnimatorTransition> transitions;

  BOOST_DESCRIBE_CLASS(ControllerFile, (), (models, clips, overrides, start, states, transitions), (), ())
};

}  // namespace

// The clips themselves are shared, but the list of overrides is the copy's own, so replacing a
// clip in one leaves the other alone. A new field has to be copied here too.
std::shared_ptr<AnimatorController> AnimatorController::Copy() const {
  auto copy = std::make_shared<AnimatorController>();
  copy->name = name;
  copy->start = start;
  copy->states = states;
  copy->transitions = transitions;
  copy->clips = clips;
  copy->overrides = overrides;
  return copy;
}

const AnimatorState* AnimatorController::FindState(std::string_view name) const {
  // Names are understood with the layer's prefix or without it.
  if (name.starts_with(layer)) name.remove_prefix(layer.size());
  for (auto& state : states)
    if (state.name == name) return &state;
  return nullptr;
}

std::shared_ptr<Clip> AnimatorController::FindClip(std::string_view name) const {
  // A slot still empty is passed over, and the controller's own clip of that name is found
  // instead.
  for (auto& [replaced, by] : overrides)
    if (replaced == name && by) return by;
  for (auto& clip : clips)
    if (clip->name == name) return clip;
  return nullptr;
}

// Fills only a slot that exists, and returns false for other names. A null clip empties the slot
// again.
bool AnimatorController::Override(std::string_view name, std::shared_ptr<Clip> clip) {
  for (auto& [replaced, by] : overrides) {
    if (replaced != name) continue;
    by = std::move(clip);
    return true;
  }
  return false;
}

int AnimatorController::Hash(std::string_view path) {
  uint32_t hash = 2166136261u;
  // This is 32-bit FNV-1a. The unsigned product wraps around as intended, and the result may be
  // negative as an int.
  for (unsigned char letter : path) hash = (hash ^ letter) * 16777619u;
  return static_cast<int>(hash);
}

namespace {

std::shared_ptr<AnimatorController> LoadController(const std::string& path) {
  ControllerFile file;
  if (auto read = FromJson(ContentFiles::Read(path).value_or(""), file); !read) {
    Log::Error("animator {} can't be read: {}", path, read.error);
    return nullptr;
  }
  auto controller = std::make_shared<AnimatorController>();
  // "animators/cat.json" gives "cat". Without a slash, npos + 1 wraps to 0 and the name begins at
  // the start.
  const auto first = path.rfind('/') + 1;
  controller->name = path.substr(first, path.rfind('.') - first);
  controller->states = std::move(file.states);
  controller->transitions = std::move(file.transitions);
  for (auto& path : file.models)
    if (auto model = Resources::Load<Model>(path))
      controller->clips.insert(controller->clips.end(), model->clips.begin(), model->clips.end());
  for (auto& path : file.clips)
    if (auto clip = Resources::Load<Clip>(path)) controller->clips.push_back(std::move(clip));
  // The slots begin empty, until Override fills them.
  for (auto& replaced : file.overrides) controller->overrides.emplace_back(replaced, nullptr);

  for (auto& clip : controller->clips) {
    // The list of states grows during this loop, so a second clip of the same name finds the state
    // made for the first and adds none.
    const bool isPlayed = std::any_of(controller->states.begin(), controller->states.end(), [&](auto& state) {
      return state.name == clip->name || state.clip == clip->name;
    });
    if (!isPlayed) controller->states.emplace_back().name = clip->name;
  }
  controller->start = file.start;
  // Comes after the states were added, so a file that lists only clips begins with its first one.
  if (controller->start.empty() && !controller->states.empty()) controller->start = controller->states.front().name;
  for (auto& state : controller->states) {
    const std::string& clip = state.clip.empty() ? state.name : state.clip;
    // A clip named among the overrides may be absent for now, as it can be filled in later.
    if (controller->FindClip(clip) || std::ranges::find(file.overrides, clip) != file.overrides.end()) continue;
    // One that plays nothing is where it begins, or leads on.
    const bool waits = state.name == controller->start ||
                       std::ranges::find(controller->transitions, state.name, &AnimatorTransition::from) !=
                           controller->transitions.end();
    if (!state.clip.empty() || !waits) Log::Error("animator {}: {} has no clip \"{}\"", path, state.name, clip);
  }
  // An empty `from` stands for any state and is not looked up.
  for (auto& way : controller->transitions)
    for (auto& state : {way.from, way.to})
      if (!state.empty() && !controller->FindState(state))
        Log::Error("animator {}: a way names {}, which is no state", path, state);
  return controller;
}

// Set when the program starts, for the sake of the registration alone.
const bool loads = Resources::AddLoader<AnimatorController>("animators/", {".json"}, LoadController);
const bool checks = AddContentCheck("animators/", Resources::Load<AnimatorController>);

}  // namespace

}  // namespace Engine
