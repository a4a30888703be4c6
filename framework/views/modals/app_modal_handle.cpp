/*
 * Finds an object for a pop-up when it opens, drives the view on it, and puts the object back
 * afterwards. Open notes in source where the object came from, and Destroy goes by that. Close
 * only asks the view to close; the end comes back through the view's CloseCompleteEvent, which
 * OnCloseComplete passes on to the handle's own listeners. Whoever owns the handle calls Destroy
 * after that, and it can then be opened again.
 */
#include "framework/views/modals/app_modal_handle.h"

#include "engine/base/log.h"
#include "engine/world/world.h"
#include "framework/kernel/game_application.h"
#include "framework/views/object_pool.h"

namespace Quarvel {

namespace {

void LogError(const std::string& text) { Engine::Log::Write(Engine::LogLevel::Error, "AppModalHandle", text); }

ObjectPool* Pool() {
  auto application = GameApplication::InstanceIfAny();
  return application ? application->Get<ObjectPool>() : nullptr;
}

}  // namespace

BasicModalHandle::BasicModalHandle(std::string templatePath, IModalMaskType maskType)
    : templatePath(std::move(templatePath)) {
  MaskType = maskType;
}

// The object must already be held by a shared_ptr, or shared_from_this throws.
BasicModalHandle::BasicModalHandle(Engine::Object& object)
    : original(std::static_pointer_cast<Engine::Object>(object.shared_from_this())) {}

std::string BasicModalHandle::Name() const {
  // "GamePopups/SettingsModal" has its slash at 10, so the name starts at 11: "SettingsModal".
  // Without a slash, npos + 1 wraps to 0 and the whole path is the name.
  return original ? original->name : templatePath.substr(templatePath.rfind('/') + 1);
}

void BasicModalHandle::Open() {
  if (view) return;
  auto* object = FindObject();
  if (object) {
    view = object->Get<Quarvel::AppModalView>();
    if (!view) {
      LogError("Open " + object->name + " does not contain AppModalBase component");
      Engine::World::Get().Destroy(*object);
    }
  }
  // A failed opening is reported as a closing, so that ModalityManager lets go of this handle and
  // moves on to the next.
  if (!view) return CloseCompleteEvent.Raise(*this);

  // What lies beside the view listens to it from its creation on, and has to hear of the end before its object goes.
  object->SetActive(true);
  // The data has to be there before Open raises the view's OpenEvent.
  HandOver(*object);
  view->CloseCompleteEvent.AddListener(this, &BasicModalHandle::OnCloseComplete);
  OpenHandlerEvent.Raise();
  view->Open();
}

// An object of the scene is used itself; a template is taken from the pool if it has a shelf
// there, and copied otherwise.
Engine::Object* BasicModalHandle::FindObject() {
  if (original && !original->IsTemplate()) return TakeFromScene();

  auto* pool = Pool();
  if (pool && (original ? pool->IsInPool(*original) : pool->IsInPool(templatePath))) {
    source = Source::Pool;
    auto* object = original ? &pool->Allocate(*original) : pool->Allocate(templatePath);
    object->SetParent(Parent.Get(), Engine::Keep::Local);
    return object;
  }
  return MakeCopy();
}

Engine::Object* BasicModalHandle::TakeFromScene() {
  if (original->IsGone()) {
    LogError("Open " + original->name + " is no longer there");
    return nullptr;
  }
  source = Source::Scene;
  originParent = original->Parent();
  original->SetParent(Parent.Get(), Engine::Keep::Local);
  return original.get();
}

Engine::Object* BasicModalHandle::MakeCopy() {
  source = Source::Copy;
  // An empty path means that the constructor was given the template itself.
  if (!templatePath.empty()) {
    auto application = GameApplication::InstanceIfAny();
    original = application ? application->AssetManager().GetResource<Engine::Object>(templatePath, true) : nullptr;
  }
  if (!original) {
    LogError("Open template " + templatePath + " not found");
    return nullptr;
  }
  return &Engine::World::Get().Instantiate(*original, Parent.Get());
}

void BasicModalHandle::OnCloseComplete() {
  // Goes first: ModalityManager destroys the handle's view in answer to the second event, so these
  // listeners still find it.
  CloseHandlerEvent.Raise();
  CloseCompleteEvent.Raise(*this);
}

void BasicModalHandle::Close() {
  if (view) view->Close();
}

void BasicModalHandle::MoveToBackground() {
  if (view) view->MoveToBackground();
}

void BasicModalHandle::RetunToForeground() {
  if (view) view->RetunToForeground();
}

void BasicModalHandle::Destroy() {
  if (!view) return;
  auto& object = view->GetObject();
  view->CloseCompleteEvent.RemoveListener(this, &BasicModalHandle::OnCloseComplete);
  if (view->IsOpen()) view->Dismiss();
  view = nullptr;
  // An object of the scene without an originParent, or a pooled one without a pool, ends in the
  // last branch and is destroyed.
  if (source == Source::Scene && originParent) object.SetParent(originParent.Get(), Engine::Keep::World);
  else if (auto* pool = Pool(); source == Source::Pool && pool) pool->Release(object);
  else Engine::World::Get().Destroy(object);
}

}  // namespace Quarvel
