/*
 * Runs the page of one film: Lay fills it, Show grows it and then switches the map cameras off,
 * Close brings them back. InitContents takes film from RecordData->CurrVideoData, and null means
 * that the invitation is shown. Whatever takes time is a routine: PlayVideo loads the player's
 * scene, ExitVideo unloads it, and ShowPage leads back. isPlaying spans that whole trip and blocks
 * a second start, a change of film and the comments that come with time.
 */
#include "game/feed/page/diy_video_ui_popup.h"

#include "engine/base/random.h"
#include "engine/draw/camera.h"
#include "engine/draw/picture_file.h"
#include "engine/files/files.h"
#include "engine/text/marked_text.h"
#include "engine/tween/tweens.h"
#include "engine/ui/canvas.h"
#include "engine/world/world.h"
#include "framework/util/tree_operations.h"
#include "game/analytics/game_ddna.h"
#include "game/data/game_global_data.h"
#include "game/feed/page/diy_video_ui_comment_area.h"
#include "game/social/gld_leaderboard_unit.h"
#include "shell/audio/lumo_audio.h"
#include "shell/load/lumo_load.h"
#include "shell/load/lumo_sprite.h"
#include "shell/localization/lumo_localization.h"
#include "shell/resources/resource_manager.h"

namespace Game::DIY::Video {

LUMO_CLASS(DIYVideoUIPopup);

using Engine::Ease;
using Engine::Random;
using Engine::Seconds;
using RezeZedi::Localization::LumoLocalization;

namespace {

constexpr const char* _videoSceneName = "DIYVideo";

}  // namespace

void DIYVideoUIPopup::AddListeners() {
  GameView::AddListeners();
  ButtonClickSignal->AddListener(this, &DIYVideoUIPopup::OnButtonClick);
  PlayerEndSignal->AddListener(this, [this] { StartRoutine(ExitVideo()); });
}

void DIYVideoUIPopup::OnUnRegister() {
  // Comments and numbers have changed.
  RecordData->Save();
  goldUpdate->Dispatch(0, true);
  GameView::OnUnRegister();
}

void DIYVideoUIPopup::Lay() {
  // Without a chosen film the newest is taken, which is the last in the list. With no films at all
  // it stays null.
  if (!RecordData->CurrVideoData && !RecordData->VideoDatas.empty())
    RecordData->CurrVideoData = RecordData->VideoDatas.back();
  body->SetActive(true);
  // Whoever comes from the workshop sees the page before the map has been drawn: covers want to know how wide it is.
  Engine::Canvas::Of(GetObject())->Update();
  InitContents();
}

void DIYVideoUIPopup::Show(std::function<void()> then) {
  // Read before Lay, which switches body on. A page that was laid already goes from 1 to 1:
  // nothing moves, but isShowed and then still wait for the 0.3 seconds.
  const bool grows = !body->IsActive();
  if (grows) Lay();
  Tweens::Scale(*body, 1, 0.3).From(grows ? 0.8f : 1.0f).Ease(Ease::OutBack).OnEnd([this, then = std::move(then)] {
    isShowed = true;
    ShowMap(false);
    then();
  });
}

void DIYVideoUIPopup::ShowMap(bool shown) {
  for (auto* name : {"Camera_Back", "Camera_Main"})
    if (auto* camera = GetWorld().Find(name)) camera->Get<Engine::Camera>()->SetEnabled(shown);
}

void DIYVideoUIPopup::Close(std::function<void()> then) {
  // Cleared before the page shrinks, so that OnUpdate writes no more comments and taps on other
  // films do nothing meanwhile. The map has to be drawn again before it comes into view around the
  // page.
  isShowed = false;
  ShowMap(true);
  newVideoFlow.Stop();
  statusArea->StopGrowEffect();
  Tweens::Scale(*body, 0.8f, 0.2).Ease(Ease::InQuad).OnEnd(std::move(then));
}

void DIYVideoUIPopup::InitContents() {
  film = RecordData->CurrVideoData;
  writers.LookAt(film);
  invitation->SetActive(!film);
  for (auto& sheet : sheets) sheet->SetActive(film != nullptr);
  ShowButtons();
  if (!film) return;
  videoArea->Init(film);
  statusArea->Init(film);
  _titleText->words = film->ShownTitle();
  ShowOwner();

  Quarvel::TreeOperations::RemoveAllChildren(*comments);
  for (auto& comment : film->CommentDatas) ShowComment(comment, false);
  ScrollComments(false);

  ShowOthers();
}

void DIYVideoUIPopup::ShowOwner() {
  const auto& ranking = GLDControl->LeaderboardUnit();
  // An owner who isn't in the ranking's data is taken to be the player, whose nickname is shown
  // without its tags.
  const auto* known = ranking.GetRoleConfigData(film->OwnerId);
  _ownerText->words = LumoLocalization::Format(
      "txt_feed_by", known ? known->NickName : Engine::WithoutTags(ranking.MainRoleNickName()));
  const auto* follower = requests->GetFollowerData(film->OwnerId);
  // For an owner who is no follower the smile holds the place. The saved portrait replaces it
  // below if its file can be read.
  RezeZedi::LumoSprite::SetSprite(*_avatarImage, follower ? follower->IconAssetPath : "emoji/smile");
  if (follower) return;
  const auto file = Engine::Files::Read(
      GameGlobalData::GetTexturePersistentDataPath(GameGlobalData::CharacterAvatarImagePathForSmall));
  const auto portrait = file ? Engine::PictureFile::Read(*file, "portrait") : nullptr;
  if (portrait) _avatarImage->sprite = Engine::Sprite::Of(portrait);
}

void DIYVideoUIPopup::ShowOthers() {
  Quarvel::TreeOperations::RemoveAllChildren(*recommended);
  // The newest first.
  std::vector<std::shared_ptr<DIYVideoData>> others(RecordData->VideoDatas.rbegin(), RecordData->VideoDatas.rend());
  std::erase(others, film);
  // Ideas stand for those that she will make.
  constexpr const char* ideas[]{"skirt", "gown", "top", "trousers", "dress"};
  const auto* idea = ideas;
  // Fills up to five with nulls: beside two other films three are added, which show skirt, gown
  // and top. Beside five or more there are none. idea moves on only for a null, so it can't run
  // past the array.
  others.resize(std::max(others.size(), std::size(ideas)));
  for (auto& other : others) {
    auto* area = RezeZedi::LumoLoad::Instantiate<DIYVideoUIVideoArea>(_videoAreaTemplate, recommended.Get(),
                                                                      Engine::Keep::Local);
    if (!area) return;
    area->Init(other);
    if (!other) area->ShowIdea(*idea++);
    area->Tapped.AddListener(this, &DIYVideoUIPopup::OnSwitchCurrVideo);
  }
}

void DIYVideoUIPopup::ShowButtons() {
  _playButton->SetActive(film != nullptr);
  // Closing and posting are never offered together: a film that isn't posted has no close button,
  // and without a film closing is all there is.
  _closeButton->SetActive(!film || film->IsPosted);
  _postButton->GetObject().SetActive(film && !film->IsPosted);
}

void DIYVideoUIPopup::OnSwitchCurrVideo(DIYVideoUIVideoArea& area) {
  if (isPlaying || !isShowed) return;
  // Stops the first run of a new film or an earlier switch, whose comments and tip would otherwise
  // turn up under the film chosen now.
  newVideoFlow.Stop();
  CleanContents();
  newVideoFlow = StartRoutine(SwitchTo(area.VideoData()));
}

void DIYVideoUIPopup::CleanContents() {
  // Stays null until InitContents, which keeps OnUpdate and PlayVideo from acting during the pause
  // in SwitchTo.
  film = nullptr;
  videoArea->Init(nullptr);
  statusArea->Init(nullptr);
  _titleText->words = "";
  _playButton->SetActive(false);
  _postButton->GetObject().SetActive(false);
  Quarvel::TreeOperations::RemoveAllChildren(*comments);
  // ShowComment hides them when they are all taken, and the next film may have fewer comments.
  places->SetActive(true);
  Quarvel::TreeOperations::RemoveAllChildren(*recommended);
}

Routine DIYVideoUIPopup::SwitchTo(std::shared_ptr<DIYVideoData> next) {
  co_yield Seconds(0.5);
  RecordData->CurrVideoData = std::move(next);
  InitContents();
  ShowPostButtonEffect();
}

void DIYVideoUIPopup::OnButtonClick(RezeZedi::LumoUINormalButton& button) {
  // PlayVideo ends as soon as the player has been started, so IsRunning covers only the way there.
  // While the film runs, isPlaying turns a second start away.
  if (button.ButtonID() == LumoUIButtonID::DIY_VideoPlay && !playing.IsRunning()) playing = StartRoutine(PlayVideo());
  if (button.ButtonID() == LumoUIButtonID::DIY_VideoExit) {
    DDNA::GameDDNAFlowStepData::LunchDDNA(DDNA::GameDDNAStepType::Video_close);
    StartRoutine(ExitVideo());
  }
  if (button.ButtonID() == LumoUIButtonID::DIY_VideoPost && guide) guide->HideHandClick();
}

// With the scene up, going back counts as the exit button. While it still loads, the wish is kept
// in isFilmUnwanted for PlayVideo to carry out. On the page itself it closes, but only if the
// close button is there, so not before a new film is posted.
void DIYVideoUIPopup::TriggerCloseButton() {
  if (hasFilm) return triggerClick->Dispatch(LumoUIButtonID::DIY_VideoExit);
  isFilmUnwanted = isPlaying;
  if (!isPlaying && _closeButton->IsActive()) triggerClick->Dispatch(LumoUIButtonID::DIY_VideoPopupClose);
}

void DIYVideoUIPopup::ShowStatus(bool isFirst) {
  if (!film) return;
  if (isFirst) newVideoFlow = StartRoutine(ShowNewVideoFlow());
  else ShowPostButtonEffect();
}

Routine DIYVideoUIPopup::ShowNewVideoFlow() {
  statusArea->RefreshStatus();
  co_yield Seconds(2);
  playing = StartRoutine(PlayVideo());
  // Both are needed: playing is over once the player has started, isPlaying only when the page is
  // back. If the scene fails to load, both end too and the comments follow.
  co_yield Engine::Until([this] { return !playing.IsRunning() && !isPlaying; });
  co_yield ShowRandomComments();
  // She may be watching it again.
  co_yield Engine::Until([this] { return !isPlaying; });
  ShowPostButtonEffect();
}

Routine DIYVideoUIPopup::ShowRandomComments() {
  co_yield Seconds(0.5);
  for (int left = Random::Shared().Int(1, 4); left > 0; --left) {
    // There is no page to write on while it is played again.
    co_yield Engine::Until([this] { return !isPlaying; });
    if (const auto comment = writers.AddRandomComment()) AddComment(*comment);
    ScrollComments(true);
    co_yield Seconds(Random::Shared().Real(0.5f, 1));
  }
  co_yield Seconds(0.5);
  ScrollComments(false);
}

void DIYVideoUIPopup::ScrollComments(bool toEnd) {
  // Position y is 1 at the first comment and 0 at the last.
  auto& list = *comments->Parent()->Get<Engine::ScrollView>();
  Tweens::Value(list, list.Position().y, toEnd ? 0 : 1, 0.3, [&list](float y) { list.SetPosition({0, y}); });
}

void DIYVideoUIPopup::ShowPostButtonEffect() {
  if (!film || film->IsPosted) return;
  _postButton->PlayTweenScale();
  // The button moves for everybody, the hand comes only until the FTUE is finished. OnButtonClick
  // hides it when she posts.
  if (gameRecordStateModel->IsFTUEFinished()) return;
  if (!guide) guide = LMGuideManager::Create(front.Get());
  guide->ShowHandClick(*postTip);
}

void DIYVideoUIPopup::OnUpdate() {
  // The countdown runs only while a posted film lies open, so no comments pile up during playing.
  if (!film || !film->IsPosted || !isShowed || isPlaying) return;
  if (const auto comment = writers.Wait(GetWorld().clock.Delta())) AddComment(*comment);
}

void DIYVideoUIPopup::AddComment(const DIYVideoCommentData& comment) {
  RezeZedi::LumoAudio::PlaySound(LumoAudioID::Button_Click_06);
  ShowComment(comment, true);
}

void DIYVideoUIPopup::ShowComment(const DIYVideoCommentData& comment, bool isNew) {
  auto* area = RezeZedi::LumoLoad::Instantiate<DIYVideoUICommentArea>(_commentsAreaTemplate, comments.Get(),
                                                                      Engine::Keep::Local);
  if (!area) return;
  area->Init(comment);
  // The new one is counted already: with four places, they go when the fourth comment arrives.
  if (comments->ChildCount() >= places->ChildCount()) places->SetActive(false);
  if (isNew) Tweens::Scale(area->GetObject(), 1, 0.3).From(0.7f).Ease(Ease::OutBack);
}

Routine DIYVideoUIPopup::PlayVideo() {
  if (!film || isPlaying || !isShowed) co_return;
  // Set before the first yield, so that another call in the meantime ends at the check above.
  isPlaying = true;
  // Going back while the last scene was being unloaded leaves this set, and it would end the new
  // showing at once.
  isFilmUnwanted = false;
  statusArea->StopGrowEffect();
  _playButton->SetActive(false);
  co_yield videoArea->EnterFullScreenMode(*front);
  const auto scene = RezeZedi::ResourceManagement::ResourceManager::LoadScene(_videoSceneName, true);
  co_yield Engine::Until([&scene] { return scene->IsDone(); });
  if (scene->HasFailed()) {
    // No scene has to go, and with hasFilm still false ExitVideo would do nothing, so the page is
    // brought back directly.
    co_yield ShowPage();
    co_return;
  }
  for (int frame = 0; frame < 2; ++frame) co_yield Engine::NextFrame();
  // ExitVideo does nothing before this is set, which is why a wish to go back during loading is
  // carried out only here.
  hasFilm = true;
  if (isFilmUnwanted) {
    co_yield ExitVideo();
    co_return;
  }
  // Hidden only now that the scene is there: until then the cover fills the screen.
  body->SetActive(false);
  front->SetActive(false);
  StartPlayerSignal->Dispatch();
}

Routine DIYVideoUIPopup::ExitVideo() {
  // The exit button and the end of the film may both lead here. Whoever comes first takes the
  // flag, and the scene is unloaded once.
  if (!std::exchange(hasFilm, false)) co_return;
  body->SetActive(true);
  front->SetActive(true);
  const auto scene = GetWorld().scenes.Unload(_videoSceneName);
  co_yield Engine::Until([&scene] { return scene->IsDone(); });
  co_yield ShowPage();
}

Routine DIYVideoUIPopup::ShowPage() {
  co_yield videoArea->ExitFullScreenMode();
  // Cleared only when the cover is back in its place, since EnterFullScreenMode would otherwise
  // record a place halfway as its home.
  isPlaying = false;
  // Brings back the play button that PlayVideo has hidden.
  ShowButtons();
}

}  // namespace Game::DIY::Video
