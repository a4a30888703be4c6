#include "game/workshop/cut/diy_mesh_cut_line.h"

#include <gtest/gtest.h>

#include "engine/files/content_files.h"
#include "engine/models/model.h"
#include "tests/engine/world_fixture.h"

namespace Game::DIY {
namespace {

/// Every garment of the workshop, seen from the front, and a finger.
class CutLineTest : public WorldFixture {
 protected:
  static constexpr float pixelsPerUnit = 900;

  CutLineTest() {
    static const bool mounted = Engine::ContentFiles::Mount(TESTS_FOLDER "/../content");
    EXPECT_TRUE(mounted);
    config.Init();
  }

  static glm::vec2 ToScreen(const glm::vec3& place) { return glm::vec2(place) * pixelsPerUnit; }

  /// Calls it with each piece that comes off, and its mesh.
  void ForEachPiece(const std::function<void(const DIYMeshCutData&, const Engine::Mesh&)>& test) {
    int count = 0;
    for (auto type : {DIYSceneType::Top, DIYSceneType::Bottom, DIYSceneType::Dress})
      for (auto& [id, garment] : config.GetSceneConfigData(type)->ItemDatas) {
        auto model = Engine::Resources::Load<Engine::Model>(garment.GetDressData(DIYTargetItemType::Rough)->DressId);
        ASSERT_TRUE(model) << id;
        for (auto& [name, piece] : garment.CutDatas) {
          SCOPED_TRACE(name);
          auto mesh = model->FindMesh(name);
          ASSERT_TRUE(mesh);
          test(piece, *mesh);
          ++count;
        }
      }
    EXPECT_GT(count, 30);
  }

  /// The finger goes along a line, so many pixels from one frame to the next and a little beside it.
  void Draw(DIYMeshCutLine& line, const DIYMeshCutPartData& part, const Engine::Mesh& mesh, bool forward, float speed) {
    auto vertices = part.VertexIndexes;
    if (!forward) std::reverse(vertices.begin(), vertices.end());
    const glm::vec2 beside(3, -4);
    glm::vec2 finger = ToScreen(mesh.positions[vertices.front()]) + beside;
    if (!line.CurrCutInfo()) line.PrepareCutParts(finger);
    float left = speed;
    for (int vertex : vertices) {
      const glm::vec2 next = ToScreen(mesh.positions[vertex]) + beside;
      while (glm::distance(finger, next) > left) {
        finger += glm::normalize(next - finger) * left;
        left = speed;
        Touch(line, finger);
      }
      left -= glm::distance(finger, next);
      finger = next;
    }
    Touch(line, finger);
  }
  void Touch(DIYMeshCutLine& line, const glm::vec2& finger) {
    now += 1.0 / 60;
    if (!line.CurrCutInfo()) line.DecideCutPart(finger, now);
    if (!line.Cut(finger, now)) line.PrepareCutParts(finger);
  }

  DIYConfigData config;
  double now = 0;
};

TEST_F(CutLineTest, AFingerAlongTheLineTakesThePieceOff) {
  for (float speed : {4.0f, 30.0f, 90.0f})
    for (bool forward : {true, false})
      ForEachPiece([&](auto& piece, auto& mesh) {
        DIYMeshCutLine line(piece, mesh, ToScreen, piece.MatchExtend * 768);
        float told = 0;
        line.OnCutEnd = [&](auto&, float length, float) { told += length; };
        for (auto& part : piece.PartDatas) Draw(line, part, mesh, forward, speed);
        EXPECT_TRUE(line.IsCutOver()) << speed << " pixels a frame, " << (forward ? "forward" : "back");
        line.CutEnd(now);
        float cut = 0;
        for (auto& part : line.PartLines()) cut += part.CutPoint(true).TotalLength() + part.CutPoint(false).TotalLength();
        EXPECT_NEAR(told, cut, 0.001f) << "a film would show another cut";
      });
}

TEST_F(CutLineTest, AtACornerTheFingerMayThinkBetterOfIt) {
  int corners = 0;
  ForEachPiece([&](auto& piece, auto& mesh) {
    for (size_t i = 0; i < piece.PartDatas.size(); ++i)
      for (auto& other : piece.PartDatas) {
        const auto& part = piece.PartDatas[i];
        if (part.VertexIndexes.front() != other.VertexIndexes.back()) continue;
        const glm::vec2 corner = ToScreen(mesh.positions[part.VertexIndexes.front()]);
        const glm::vec2 right = ToScreen(mesh.positions[part.VertexIndexes.back()]) - corner;
        const glm::vec2 wrong = ToScreen(mesh.positions[other.VertexIndexes.front()]) - corner;
        // The two sides of a slit are all but one line.
        if (glm::dot(glm::normalize(right), glm::normalize(wrong)) > 0.8f) continue;
        ++corners;
        DIYMeshCutLine line(piece, mesh, ToScreen, piece.MatchExtend * 768);
        line.PrepareCutParts(corner);
        Touch(line, corner + glm::normalize(wrong) * 8.0f);
        Draw(line, part, mesh, true, 6);
        EXPECT_TRUE(line.PartLines()[i].IsCutOver());
      }
  });
  EXPECT_GT(corners, 2);
}

TEST_F(CutLineTest, TheLastBitIsForgivenOnEveryScreen) {
  for (float fineness : {1.0f, 3.0f})
    ForEachPiece([&](auto& piece, auto& mesh) {
      const auto toScreen = [&](const glm::vec3& place) { return ToScreen(place) * fineness; };
      const float reach = piece.MatchExtend * 768 * fineness;
      DIYMeshCutLine line(piece, mesh, toScreen, reach), uncut(piece, mesh, toScreen, reach);
      const auto& way = uncut.First();
      line.PrepareCutParts(toScreen(way.Position(true)));
      const float end = way.Length() - 10 / pixelsPerUnit;
      for (int step = 1; step <= 50; ++step) Touch(line, toScreen(way.PositionAfter(true, end * float(step) / 50)));
      EXPECT_TRUE(line.First().IsCutOver()) << fineness;
    });
}

TEST_F(CutLineTest, NothingTearsOffTheLine) {
  ForEachPiece([&](auto& piece, auto& mesh) {
    DIYMeshCutLine line(piece, mesh, ToScreen, piece.MatchExtend * 768);
    const auto& part = line.PartLines().front();
    const glm::vec2 start = ToScreen(part.Position(true)), way = ToScreen(part.Direction(true));
    EXPECT_FALSE(line.PrepareCutParts(start + glm::vec2(0, 500)));
    ASSERT_TRUE(line.PrepareCutParts(start));
    // Away from the line, and then far beside it.
    for (int pixels = 0; pixels < 300; pixels += 20) Touch(line, start - glm::normalize(way) * float(pixels));
    EXPECT_LT(part.CutPoint(true).TotalLength() + part.CutPoint(false).TotalLength(), part.Length() / 20);
  });
}

}  // namespace
}  // namespace Game::DIY
