#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/base/log.h"
#include "engine/classes/json.h"
#include "engine/content/resources.h"
#include "engine/world/routine.h"
#include "game/roles/catalogue/lumo_dress_cover_layer.h"
#include "shell/load/lumo_data.h"

namespace RezeZedi {

/// An entry of the dress catalogue. Its described members are what the catalogue's documents say; all else comes from
/// linking them.
struct LumoHolderBase {
  virtual ~LumoHolderBase() = default;

  std::string id;
  int order = -1;
  /// What it belongs to, once it is linked.
  LumoHolderBase* ParentHolder = nullptr;

  virtual void LinkParent(LumoHolderBase* parent) { ParentHolder = parent; }

  BOOST_DESCRIBE_CLASS(LumoHolderBase, (), (id, order), (), ())
};

/// An entry that may name something of the content and hold others that do, and may cover areas of the body.
struct LumoAssetHolderBase : LumoHolderBase {
  /// With its ending.
  std::string assetPath;
  /// Names of cover layers with commas between them, or a number.
  std::string coverLayerId;

  void LinkParent(LumoHolderBase* parent) override;

  virtual Game::LumoDressCoverLayer CoverLayer() const { return coverLayer; }
  bool IsCoverLayerConflicted(Game::LumoDressCoverLayer layer) const { return Game::Overlap(CoverLayer(), layer); }
  bool IsCoverLayerConflicted(const LumoAssetHolderBase* other) const {
    return other && IsCoverLayerConflicted(other->CoverLayer());
  }

  std::string AssetPathWithoutExtension() const;
  /// It was asked for; what is missing counts too, and is looked for again only after `UnloadAsset`.
  bool AssetIsLoaded() const { return isLoaded; }
  void LoadAsset();
  Routine LoadAssetAsync(std::function<void()> then = {});
  /// Lets go of it; who shows it keeps it.
  void UnloadAsset();

  using Holders = std::vector<LumoAssetHolderBase*>;
  /// Side by side; ends when the last is there.
  static Routine LoadAsyncSubHolderAssets(Holders holders);

 protected:
  /// What its path names; none for who only holds others.
  virtual const Engine::ClassInfo* AssetClass() const { return nullptr; }
  /// None to let go. False when it is no use.
  virtual bool TakeAsset(std::shared_ptr<Engine::Thing> /*asset*/) { return true; }
  /// Loaded and let go together with it.
  virtual Holders SubHolders() const { return {}; }

  template <class T>
  static Holders All(const std::vector<std::shared_ptr<T>>& list) {
    Holders all;
    for (auto& one : list) all.push_back(one.get());
    return all;
  }

 private:
  void Take(std::shared_ptr<Engine::Thing> asset, const char* operation);

  Game::LumoDressCoverLayer coverLayer = Game::LumoDressCoverLayer::None;
  bool isLoaded = false;

  BOOST_DESCRIBE_CLASS(LumoAssetHolderBase, (LumoHolderBase), (assetPath, coverLayerId), (), ())
};

/// Names one thing of the content: a model, a material, a sprite.
template <class T>
struct LumoAssetHolder : LumoAssetHolderBase {
  std::shared_ptr<T> AssetEntity;

 protected:
  const Engine::ClassInfo* AssetClass() const override { return assetPath.empty() ? nullptr : &Engine::ClassOf<T>(); }
  bool TakeAsset(std::shared_ptr<Engine::Thing> asset) override {
    AssetEntity = std::dynamic_pointer_cast<T>(asset);
    return AssetEntity != nullptr;
  }

  BOOST_DESCRIBE_CLASS(LumoAssetHolder, (LumoAssetHolderBase), (), (), ())
};

/// Names a document of the catalogue.
template <class T>
struct LumoAssetJsonHolder : LumoAssetHolderBase {
  std::shared_ptr<T> AssetEntity;

  // For tools that write the catalogue: the document as a file below some folder. False when that failed.
  bool LoadFromFile(const std::string& rootDirectory) {
    if (AssetEntity) return true;
    if (auto read = LumoData::LoadFromJsonFile<T>(rootDirectory + "/" + assetPath))
      AssetEntity = std::make_shared<T>(std::move(*read));
    else Engine::Log::Error("[{}]->LoadFromFile: asset [{}] load failed!", Engine::ClassOf<T>().shortName, assetPath);
    return AssetEntity != nullptr;
  }
  bool SaveToFile(const std::string& rootDirectory, bool pretty) const {
    if (AssetEntity) return LumoData::SaveToJsonFile(*AssetEntity, rootDirectory + "/" + assetPath, pretty);
    Engine::Log::Warning("[{}]->SaveToFile: asset [{}] NOT loaded!", Engine::ClassOf<T>().shortName, assetPath);
    return false;
  }

 protected:
  const Engine::ClassInfo* AssetClass() const override { return &Engine::ClassOf<Engine::TextFile>(); }
  bool TakeAsset(std::shared_ptr<Engine::Thing> asset) override {
    AssetEntity = nullptr;
    auto read = std::make_shared<T>();
    const auto* file = dynamic_cast<Engine::TextFile*>(asset.get());
    if (file && Engine::FromJson(file->text, *read)) AssetEntity = std::move(read);
    return AssetEntity != nullptr;
  }

  BOOST_DESCRIBE_CLASS(LumoAssetJsonHolder, (LumoAssetHolderBase), (), (), ())
};

}  // namespace RezeZedi
