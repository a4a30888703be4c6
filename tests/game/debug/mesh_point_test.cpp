/*
 * Checks how touched mesh points become lines of vertex indexes and how they get back into the cut
 * data. A displayer takes up the lines it finds in the data, touches then change its points and
 * key points, and UpdateCutData writes the new lines over the old ones. The last test runs the
 * same way without a touch, over the garments in the content folder.
 */
#include "game/debug/mesh_point_displayer.h"

#include "engine/content/resources.h"
#include "engine/files/content_files.h"
#include "engine/models/model.h"
#include "tests/engine/world_fixture.h"

namespace Game::DIY::Preprocess {
namespace {

using Line = std::vector<int>;

class MeshPointTest : public WorldFixture {
 protected:
  // The displayer writes into the caller's `data`, so that has to live until the last
  // UpdateCutData.
  MeshPointDisplayer& Show(std::shared_ptr<const Engine::Mesh> mesh, DIYMeshCutData& data) {
    auto& displayer = world.Create("Piece").Add<MeshPointDisplayer>();
    displayer.Init(std::move(mesh), data, eye);
    return displayer;
  }
  static DIYMeshCutData WithLine(Line line) {
    DIYMeshCutData data;
    data.PartDatas.push_back({std::move(line)});
    return data;
  }
  static std::vector<Line> Lines(const DIYMeshCutData& data) {
    std::vector<Line> lines;
    for (auto& part : data.PartDatas) lines.push_back(part.VertexIndexes);
    return lines;
  }

  Engine::Camera& eye = world.Create("Eye").Add<Engine::Camera>();
};

TEST_F(MeshPointTest, LinesGoFromKeyPointToKeyPoint) {
  auto mesh = std::make_shared<Engine::Mesh>();
  mesh->positions.resize(12, glm::vec3(0));
  mesh->normals.resize(12, glm::vec3(0, 0, 1));
  // The picked points form a ring, cut at each key point, which ends one line and begins the next:
  // 3, 5, 7, 9 with keys 3 and 7 gives 3-5-7 and 7-9-3. A single key yields a line that returns to
  // itself. Keys that are neighbours in the ring, such as 7 and 1 in the fourth case, get no line
  // between them.
  const struct {
    Line picked, keys;
    std::vector<Line> lines;
  } cases[] = {
      {{3, 5, 7, 9}, {3, 7}, {{3, 5, 7}, {7, 9, 3}}},
      {{3, 5, 7}, {3}, {{3, 5, 7, 3}}},
      // Open at both ends, and two of them.
      {{3, 5, 7}, {3, 7}, {{3, 5, 7}}},
      {{3, 5, 7, 1, 2, 4}, {3, 7, 4, 1}, {{3, 5, 7}, {1, 2, 4}}},
      // What isn't picked can't be a key point, and without one the old lines stay.
      {{3, 5, 7}, {2}, {{10, 11}}},
      {{3}, {3}, {{10, 11}}},
  };
  for (auto& [picked, keys, lines] : cases) {
    DIYMeshCutData data = WithLine({10, 11});
    auto& displayer = Show(mesh, data);
    displayer.ResetPoints();
    for (const int id : picked) EXPECT_TRUE(displayer.TouchPoint(id));
    displayer.isKeyPointMode = true;
    // The result isn't checked here, as one case touches a point that was not picked.
    for (const int id : keys) displayer.TouchPoint(id);
    displayer.UpdateCutData();
    EXPECT_EQ(Lines(data), lines);
  }
}

TEST_F(MeshPointTest, APointThatIsLetGoIsNoKeyPointEither) {
  auto mesh = std::make_shared<Engine::Mesh>();
  mesh->positions.resize(4, glm::vec3(0));
  mesh->normals = {{0, 0, 1}, {0, 0, 1}, {0, 0, 1}, {1, 0, 0}};
  DIYMeshCutData data = WithLine({0, 1, 2});
  auto& displayer = Show(mesh, data);
  displayer.TouchPoint(0);
  displayer.TouchPoint(0);
  displayer.UpdateCutData();
  EXPECT_EQ(Lines(data), (std::vector<Line>{{2, 0, 1, 2}}));
}

TEST_F(MeshPointTest, WhatShipsComesBackAsItWas) {
  Engine::ContentFiles::Mount(TESTS_FOLDER "/../content");
  DIYConfigData config;
  config.Init();
  for (auto type : {DIYSceneType::Top, DIYSceneType::Bottom, DIYSceneType::Dress})
    for (auto& [id, garment] : config.EditSceneConfigData(type)->ItemDatas) {
      const auto model =
          Engine::Resources::Load<Engine::Model>(garment.GetDressData(DIYTargetItemType::Rough)->DressId);
      for (auto& [name, piece] : garment.CutDatas) {
        // Copied beforehand, because UpdateCutData overwrites the piece.
        const auto shipped = Lines(piece);
        Show(model->FindMesh(name), piece).UpdateCutData();
        EXPECT_EQ(Lines(piece), shipped) << name;
      }
    }
}

}  // namespace
}  // namespace Game::DIY::Preprocess
