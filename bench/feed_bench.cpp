/*
 * Times opening the page of films, a frame of it at rest, and a frame while its list is pulled.
 * Feed enters the map, saves one film, and multiplies it to a hundred before the page is opened.
 * Its Open taps the button and draws frames until the page is there; Rest and Scroll do that
 * before their timing starts.
 */
#include <benchmark/benchmark.h>

#include "bench/tour.h"
#include "engine/draw/box.h"
#include "game/feed/films/diy_video_record_data.h"
#include "game/social/gld_like_unit.h"
#include "shell/state/lumo_root.h"

// The player's page with a hundred films, ten times as many as are kept. 16.7 ms make 60 frames a second.

namespace {

using Game::DIY::Video::DIYVideoRecordData;

struct Feed : Tour {
  Feed() {
    Enter(Game::LumoSceneID::Map, "Map");
    const Inject<DIYVideoRecordData> films = RezeZedi::LumoRoot::GetInstance<DIYVideoRecordData>();
    const Engine::Texture cover(1366, 768), small(266, 150);
    // Creates the film that the lines below change and copy, so it has to come first.
    films->SaveVideoData({}, &cover, &small, {640, 20, 2600});
    films->CurrVideoData = nullptr;
    films->VideoDatas.back()->IsPosted = films->VideoDatas.back()->IsStatusShowed = true;
    films->VideoDatas.back()->ViewTime = -1;
    // The new places are filled with the same pointer, so at this point they all share one film.
    films->VideoDatas.resize(100, films->VideoDatas.back());
    // Gives each place a copy of its own, or a change to one film would show in all of them.
    for (auto& film : films->VideoDatas) film = std::make_shared<Game::DIY::Video::DIYVideoData>(*film);
    for (int frame = 0; frame < 60; ++frame) Show();
  }
  void Open() {
    Tap("Films");
    // Draws at least two frames, even if the page is there after the first, and goes on until it
    // can be found.
    for (int frame = 0; frame < 2 || !GetWorld().Find("Feed"); ++frame) Show();
  }
};

void Open(benchmark::State& state) {
  Feed feed;
  for (auto _ : state) feed.Open();
  if (!feed.HasArrived()) state.SkipWithError("the page never came");
}

void Rest(benchmark::State& state) {
  Feed feed;
  feed.Open();
  // The frames right after opening pass untimed, so that only the page at rest is measured.
  for (int frame = 0; frame < 60; ++frame) feed.Show();
  for (auto _ : state) feed.Show();
}

void Scroll(benchmark::State& state) {
  Feed feed;
  feed.Open();
  for (int frame = 0; frame < 60; ++frame) feed.Show();
  // The finger goes down once and stays down. Each frame moves it 12 further, so after 10 frames
  // it is at 220, and the list is pulled anew in every timed frame.
  Engine::Input::FeedTouch(1, Engine::TouchPhase::Began, {1120, 100});
  float way = 0;
  for (auto _ : state) {
    way += 12;
    Engine::Input::FeedTouch(1, Engine::TouchPhase::Moved, {1120, 100 + way});
    feed.Show();
  }
}

constexpr auto title = "The page with 100 films_";
// One turn only: a second tap would meet a page that is open already.
BENCHMARK(Open)
    ->Name(title + std::string("from the tap to its second frame"))
    ->UseRealTime()
    ->Unit(benchmark::kMillisecond)
    ->Iterations(1);
BENCHMARK(Rest)
    ->Name(title + std::string("a frame while nothing happens"))
    ->UseRealTime()
    ->Unit(benchmark::kMillisecond);
BENCHMARK(Scroll)
    ->Name(title + std::string("a frame while its list is pulled"))
    ->UseRealTime()
    ->Unit(benchmark::kMillisecond);

}  // namespace
