/*
 * Loads a sprite by path and hands it to an image, sizing the image afterwards if asked; a failed
 * load is logged before the image is touched.
 */
#include "shell/load/lumo_sprite.h"

#include "engine/base/log.h"
#include "shell/resources/resource_manager.h"

namespace RezeZedi {

void LumoSprite::SetSprite(Engine::Image& image, const std::string& path, bool nativeSize) {
  auto sprite = ResourceManagement::ResourceManager::Load<Engine::Sprite>(path);
  if (!sprite) return Engine::Log::Error("{} : not sprite", path);
  image.sprite = std::move(sprite);
  if (nativeSize) image.SetNativeSize();
}

}  // namespace RezeZedi
