#pragma once

#include <memory>
#include <string>

#include "framework/kernel/services/i_modality_manager.h"
#include "framework/views/modals/app_modal_view.h"

namespace Quarvel {

/// Takes what its pop-up is to show, right before it opens.
template <class T>
class IModalDataReceiver {
 public:
  virtual ~IModalDataReceiver() = default;
  virtual void SetData(const T& data) = 0;
};

/// Gets a pop-up's view when it opens, and gives it back when it has closed: to the pool, to its place in the scene, or
/// to nobody. What all `AppModalHandle`s share.
class BasicModalHandle : public IModalHandle {
 public:
  /// A template's path.
  explicit BasicModalHandle(std::string templatePath, IModalMaskType maskType = IModalMaskType::Masked);
  /// A template, or an object in the scene that is the pop-up itself.
  explicit BasicModalHandle(Engine::Object& object);

  std::string Name() const override;
  void Open() override;
  void Close() override;
  void MoveToBackground() override;
  void RetunToForeground() override;
  void Destroy() override;

  /// For whoever opens several of the same name.
  std::string Id;

  /// None while it is not open.
  Quarvel::AppModalView* AppModalView() const { return view.Get(); }

 protected:
  virtual void HandOver(Engine::Object& /*opened*/) {}

 private:
  enum class Source { Scene, Pool, Copy };

  Engine::Object* FindObject();
  Engine::Object* TakeFromScene();
  Engine::Object* MakeCopy();
  void OnCloseComplete();

  const std::string templatePath;
  std::shared_ptr<Engine::Object> original;
  Ref<Quarvel::AppModalView> view;
  Source source = Source::Copy;
  /// Where an object of the scene goes back to.
  Ref<Engine::Object> originParent;
};

/// `std::make_shared<AppModalHandle<>>("GamePopups/SettingsModal")`, or with a type of data that the view receives.
template <class T = void>
class AppModalHandle : public BasicModalHandle {
 public:
  using BasicModalHandle::BasicModalHandle;
  AppModalHandle(std::string templatePath, T data) : BasicModalHandle(std::move(templatePath)), Data(std::move(data)) {}
  AppModalHandle(Engine::Object& object, T data) : BasicModalHandle(object), Data(std::move(data)) {}

  T Data{};

 protected:
  void HandOver(Engine::Object& opened) override {
    if (auto* receiver = opened.Get<IModalDataReceiver<T>>()) receiver->SetData(Data);
  }
};

template <>
class AppModalHandle<void> : public BasicModalHandle {
 public:
  using BasicModalHandle::BasicModalHandle;
};

}  // namespace Quarvel
