#pragma once

#include <map>
#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "engine/animate/animated.h"
#include "engine/animate/animator_controller.h"
#include "engine/inject/signal.h"

namespace Engine {

/// Plays the states of a controller. What is asked for takes effect when clips are due in the frame, or with
/// `Advance(0)` at once.
class Animator : public Animated {
 public:
  std::shared_ptr<AnimatorController> controller;
  float speed = 1;
  /// The clip of a state has reached its end, or one more round; the listener may ask for the next state.
  HandlerList<const std::string&> clipEnded;

  void OnDisable() override;
  void OnDestroy() override;
  void Animate(float seconds) override;
  std::vector<std::shared_ptr<Clip>> Clips() const override {
    return controller ? controller->clips : std::vector<std::shared_ptr<Clip>>();
  }
  void Advance(float seconds) { Animate(seconds); }

  /// False when there is no such state. Times are shares of the clip's length, or seconds.
  bool Play(std::string_view state, float normalizedTime = 0);
  bool PlayAt(std::string_view state, float seconds);
  /// Goes over during a share of the state's length.
  bool CrossFade(std::string_view state, float share = 0.1f, float normalizedTime = 0);

  void SetTrigger(const std::string& name) { triggers.insert(name); }
  void SetInteger(const std::string& name, int value) { numbers[name] = value; }
  void SetBool(const std::string& name, bool value) { numbers[name] = value; }
  int GetInteger(const std::string& name) const;
  bool GetBool(const std::string& name) const { return GetInteger(name) != 0; }

  /// The present state's name, or of the one that was just asked for.
  const std::string& StateName() const { return wanted.state.empty() ? present : wanted.state; }
  float NormalizedTime() const;
  /// In seconds; 0 when there is no such clip.
  float ClipLength(std::string_view clip) const;

  template <class T>
  std::vector<T*> GetBehaviours() {
    TakeController();
    std::vector<T*> found;
    for (auto& [state, behaviour] : behaviours)
      if (auto* one = dynamic_cast<T*>(behaviour.get())) found.push_back(one);
    return found;
  }

 private:
  struct Wanted {
    std::string state;
    float time = 0, fade = 0;
  };

  void TakeController();
  bool Want(std::string_view state, float time, float fade);
  void EnterWanted();
  void Leave();
  void Step(float seconds);
  void ChooseWay(bool atEnd);

  std::shared_ptr<AnimatorController> taken;
  std::vector<std::pair<std::string, std::shared_ptr<StateBehaviour>>> behaviours;
  std::map<std::string, int, std::less<>> numbers;
  std::set<std::string, std::less<>> triggers;

  Wanted wanted;
  std::string present;
  std::shared_ptr<Clip> clip;
  float time = 0, stateSpeed = 1, fadeLeft = 0;
  bool loops = false, hasLeft = true, hasEnded = false;

  BOOST_DESCRIBE_CLASS(Animator, (Animated), (controller, speed), (), ())
};

}  // namespace Engine
