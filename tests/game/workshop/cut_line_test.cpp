/*
 * Leads a simulated finger along the cutting lines of the workshop's garments and checks when
 * their pieces come off. ForEachPiece hangs one garment after another, aligns the camera to it and
 * hands each piece that can be cut to the test. Draw turns the line's vertices into evenly spaced
 * touches, and Touch passes each of them to the DIYMeshCutLine as one frame. The clock now is
 * shared by all strokes of a test and just runs on.
 */
#include "game/workshop/cut/diy_mesh_cut_line.h"

#include <gtest/gtest.h>

#include "engine/content/resources.h"
#include "engine/files/content_files.h"
#include "engine/models/model.h"
#include "game/workshop/diy_camera_control.h"
#include "tests/engine/world_fixture.h"

namespace Game::DIY {
namespace {

/// A piece that comes off, as it hangs before the workshop's camera.
struct Piece {
  // A piece borrows the garment's data and mesh, and toScreen uses the camera as it stands. It is
  // therefore good just while the callback runs: the next garment aligns the camera anew.
  const DIYMeshCutData& data;
  const Engine::Mesh& mesh;
  DIYMeshCutLine::Projection toScreen;
  float reach;
};

/// Every garment of the workshop, and a finger.
class CutLineTest : public WorldFixture {
 protected:
  CutLineTest() {
    // Static, so the content is mounted once although the fixture is built again for each test.
    static const bool mounted = Engine::ContentFiles::Mount(TESTS_FOLDER "/../content");
    EXPECT_TRUE(mounted);
    config.Init();
    camera.fieldOfView = 20;
    camera.GetObject().SetParent(&control.GetObject(), Engine::Keep::Nothing);
    control.Camera = camera;
    control.EdgeXRatio = {0.1f, 0.1f};
    control.EdgeYRatio = {0.12f, 0.14f};
  }

  void ForEachPiece(const std::function<void(const Piece&)>& test) {
    int count = 0;
    for (auto type : {DIYSceneType::Top, DIYSceneType::Bottom, DIYSceneType::Dress})
      for (auto& [id, garment] : config.GetSceneConfigData(type)->ItemDatas) {
        const auto& dress = *garment.GetDressData(DIYTargetItemType::Rough);
        auto& hanging = Engine::InstantiateModel(*Engine::Resources::Load<Engine::Model>(dress.DressId));
        const auto parts = hanging.GetAllInChildren<Engine::MeshRenderer>();
        control.AlignTargetEdgeXRatio = dress.EdgeXRatio;
        control.AlignTargetEdgeYRatio = dress.EdgeYRatio;
        control.AlignTargetRenderers.assign(parts.begin(), parts.end());
        control.Align();
        for (auto* part : parts) {
          const auto* data = garment.GetCutData(part->GetObject().name);
          // Parts without cut data stay on the garment, but the camera was aligned to them as
          // well.
          if (!data) continue;
          SCOPED_TRACE(data->RendererName);
          const auto toScreen = [this, part](const glm::vec3& place) {
            return glm::vec2(camera.WorldToScreen(part->GetObject().ToWorld(place)));
          };
          // MatchExtend is a share of the picture's height: 0.05 on 800 pixels would give a reach
          // of 40.
          test({*data, *part->mesh, toScreen, data->MatchExtend * camera.PixelSize().y});
          ++count;
        }
        hanging.SetActive(false);
      }
    // Without this, a configuration that came up empty would let the tests pass without trying a
    // single piece.
    EXPECT_GT(count, 40);
  }

  /// The finger goes along a line, so many pixels from one frame to the next and never quite on it.
  void Draw(DIYMeshCutLine& line, const DIYMeshCutPartData& part, const Piece& piece, bool forward, float speed) {
    auto vertices = part.VertexIndexes;
    if (!forward) std::reverse(vertices.begin(), vertices.end());
    const auto at = [&](int vertex) { return piece.toScreen(piece.mesh.positions[vertex]); };
    glm::vec2 finger = at(vertices.front());
    if (!line.CurrCutInfo()) line.PrepareCutParts(finger);
    // left is what remains of the present step and is carried round the vertices. At speed 13,
    // with the next vertex 10 pixels away, 3 remain, and the next touch comes 3 pixels beyond that
    // vertex.
    float left = speed, frames = 0;
    for (int vertex : vertices) {
      const glm::vec2 next = at(vertex);
      while (glm::distance(finger, next) > left) {
        finger += glm::normalize(next - finger) * left;
        left = speed;
        // The wobble, up to 3 pixels in both x and y, goes into the touch alone. finger itself
        // stays on the line, so the error doesn't grow.
        Touch(line, finger + 3 * std::sin(0.6f * ++frames));
        if (frames != 20) continue;
        // It is lifted once, and a second stroke goes on from there.
        line.CutEnd(now);
        line.PrepareCutParts(finger);
      }
      left -= glm::distance(finger, next);
      finger = next;
    }
    // The loop may stop almost a whole step short of the end, so the last vertex gets a touch of
    // its own.
    Touch(line, finger);
  }
  void Touch(DIYMeshCutLine& line, const glm::vec2& finger) {
    now += 1.0 / 60;
    if (!line.CurrCutInfo()) line.DecideCutPart(finger, now);
    // When Cut refuses the finger, the line is prepared again from where the finger is now, and
    // the next frame can go on from there.
    if (!line.Cut(finger, now)) line.PrepareCutParts(finger);
  }

  DIYConfigData config;
  Engine::Camera& camera = world.Create("Camera").Add<Engine::Camera>();
  DIYCameraControl& control = world.Create("Eye").Add<DIYCameraControl>();
  double now = 0;
};

TEST_F(CutLineTest, AFingerAlongTheLineTakesThePieceOff) {
  ForEachPiece([&](const Piece& piece) {
    for (float speed : {4.0f, 13.0f, 90.0f})
      for (bool forward : {true, false}) {
        DIYMeshCutLine line(piece.data, piece.mesh, piece.toScreen, piece.reach);
        float told = 0;
        line.OnCutEnd = [&](auto&, float length, float) { told += length; };
        for (auto& part : piece.data.PartDatas) Draw(line, part, piece, forward, speed);
        EXPECT_TRUE(line.IsCutOver()) << speed << " pixels a frame, " << (forward ? "forward" : "back");
        // Ends a stroke that is still under way, so that its length is told too before the sums
        // are compared.
        line.CutEnd(now);
        float cut = 0;
        for (auto& part : line.PartLines())
          cut += part.CutPoint(true).TotalLength() + part.CutPoint(false).TotalLength();
        EXPECT_NEAR(told, cut, 0.001f) << "a film would show another cut";
      }
    // Where several lines meet, one pushes what the other has pushed.
    if (piece.data.PartDatas.size() > 1) return;
    const auto& edge = piece.data.PartDatas.front().VertexIndexes;
    DIYMeshCutPartLine part(0, piece.data.PartDatas.front(), piece.mesh, piece.data.CutOverRatio);
    Engine::Mesh cut;
    cut.positions = piece.mesh.positions;
    part.Cut(true, part.Length());
    part.UpdateVertexOffsets(cut, piece.data.CutOffsetDistance);
    for (auto& place : cut.positions) {
      const auto away = [&](int vertex) { return glm::distance(piece.mesh.positions[vertex], place); };
      // Looks for the vertex of the old edge nearest to each place after the cut. With an offset
      // of 0.02, whatever is still within 0.005 of it was not pushed away. The last vertex is
      // exempt, as the cut ends there.
      const int nearest = *std::ranges::min_element(edge, {}, away);
      if (nearest == edge.back()) continue;
      ASSERT_GT(away(nearest), piece.data.CutOffsetDistance / 4) << "a tooth stands out of the new edge";
    }
  });
}

TEST_F(CutLineTest, AtACornerTheFingerMayThinkBetterOfIt) {
  int corners = 0;
  ForEachPiece([&](const Piece& piece) {
    const auto& [data, mesh, toScreen, reach] = piece;
    for (size_t i = 0; i < data.PartDatas.size(); ++i)
      for (auto& other : data.PartDatas) {
        const auto& part = data.PartDatas[i];
        if (part.VertexIndexes.front() != other.VertexIndexes.back()) continue;
        const glm::vec2 corner = toScreen(mesh.positions[part.VertexIndexes.front()]);
        // Both directions lead away from the corner. A cosine above 0.8, an angle below about 37
        // degrees, is passed over.
        const glm::vec2 right = toScreen(mesh.positions[part.VertexIndexes.back()]) - corner;
        const glm::vec2 wrong = toScreen(mesh.positions[other.VertexIndexes.front()]) - corner;
        // The two sides of a slit are all but one line.
        if (glm::dot(glm::normalize(right), glm::normalize(wrong)) > 0.8f) continue;
        ++corners;
        DIYMeshCutLine line(data, mesh, toScreen, reach);
        line.PrepareCutParts(corner);
        // Eight pixels the wrong way may settle on the other line; drawing the right one must
        // still cut it through.
        Touch(line, corner + glm::normalize(wrong) * 8.0f);
        Draw(line, part, piece, true, 6);
        EXPECT_TRUE(line.PartLines()[i].IsCutOver());
      }
  });
  EXPECT_GT(corners, 2);
}

TEST_F(CutLineTest, TheLastBitIsForgivenOnEveryScreen) {
  ForEachPiece([&](const Piece& piece) {
    for (float fineness : {1.0f, 3.0f}) {
      const auto toScreen = [&](const glm::vec3& place) { return piece.toScreen(place) * fineness; };
      const float reach = piece.reach * fineness;
      // uncut is never touched, so the way read from it stays put while line is being cut.
      DIYMeshCutLine line(piece.data, piece.mesh, toScreen, reach), uncut(piece.data, piece.mesh, toScreen, reach);
      const auto& way = uncut.PartLines().front();
      line.PrepareCutParts(toScreen(way.Position(true)));
      const float end = way.Length() - 0.01f;
      for (int step = 1; step <= 50; ++step) Touch(line, toScreen(way.PositionAfter(true, end * float(step) / 50)));
      EXPECT_TRUE(line.PartLines().front().IsCutOver()) << fineness;
    }
    // Nor does a piece stay in a film, whose frames add up to a hair less.
    for (int frames = 1; frames <= 20; ++frames) {
      DIYMeshCutPartLine part(0, piece.data.PartDatas.front(), piece.mesh, piece.data.CutOverRatio);
      // The frames together bring just the length that is enough: with length 2, ratio 0.9 and 6
      // frames, 0.3 each. Any loss in rounding falls right at that limit.
      const float each = part.Length() * piece.data.CutOverRatio / static_cast<float>(frames);
      for (int i = 0; i < frames; ++i) part.Cut(true, each);
      EXPECT_TRUE(part.IsCutOver()) << frames;
    }
  });
}

TEST_F(CutLineTest, NothingTearsOffTheLine) {
  ForEachPiece([&](const Piece& piece) {
    DIYMeshCutLine line(piece.data, piece.mesh, piece.toScreen, piece.reach);
    const auto& part = line.PartLines().front();
    const glm::vec2 start = piece.toScreen(part.Position(true));
    // The direction on the screen in which the line sets out; the touches below go the opposite
    // way.
    const glm::vec2 way = glm::normalize(piece.toScreen(part.PositionAfter(true, 0.01f)) - start);
    EXPECT_FALSE(line.PrepareCutParts(start + glm::vec2(0, 500)));
    ASSERT_TRUE(line.PrepareCutParts(start));
    // Away from the line, and then far beside it.
    for (int pixels = 0; pixels < 300; pixels += 20) Touch(line, start - way * float(pixels));
    EXPECT_LT(part.CutPoint(true).TotalLength() + part.CutPoint(false).TotalLength(), part.Length() / 20);
  });
}

}  // namespace
}  // namespace Game::DIY
