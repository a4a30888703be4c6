#include "game/feed/page/diy_video_ui_popup.h"

#include "engine/base/random.h"
#include "engine/draw/picture_file.h"
#include "engine/files/files.h"
#include "engine/tween/tweens.h"
#include "engine/world/world.h"
#include "game/analytics/game_ddna.h"
#include "game/town/game_global_data.h"
#include "shell/audio/lumo_audio.h"
#include "shell/load/lumo_load.h"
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

void Clean(Engine::Object& parent) {
  for (int i = parent.ChildCount(); i > 0; --i) parent.GetWorld().Destroy(*parent.Child(i - 1));
}

}  // namespace

void DIYVideoUIPopup::AddListeners() {
  GameView::AddListeners();
  ButtonClickSignal->AddListener(this, &DIYVideoUIPopup::OnButtonClick);
  PlayerEndSignal->AddListener(this, [this] { StartRoutine(ExitVideo()); });
}

void DIYVideoUIPopup::OnUnRegister() {
  // Comments and numbers have changed.
  RecordData->Save();
  GameView::OnUnRegister();
}

void DIYVideoUIPopup::Show(std::function<void()> then) {
  if (!RecordData->CurrVideoData && !RecordData->VideoDatas.empty()) RecordData->CurrVideoData = RecordData->VideoDatas.back();
  body->SetActive(true);
  InitContents();
  Tweens::Scale(*body, 1, 0.3).From(0.8f).Ease(Ease::OutBack).OnEnd([this, then = std::move(then)] {
    isShowed = true;
    then();
  });
}

void DIYVideoUIPopup::Close(std::function<void()> then) {
  isShowed = false;
  newVideoFlow.Stop();
  statusArea->StopGrowEffect();
  Tweens::Scale(*body, 0.8f, 0.2).Ease(Ease::InQuad).OnEnd(std::move(then));
}

void DIYVideoUIPopup::InitContents() {
  film = RecordData->CurrVideoData;
  videoArea->Init(film);
  statusArea->Init(film);
  _titleText->words = film ? film->Title : LumoLocalization::Get("txt_feed_empty");
  const auto file = Engine::Files::Read(
      GameGlobalData::GetTexturePersistentDataPath(GameGlobalData::CharacterAvatarImagePathForSmall));
  const auto portrait = file ? Engine::PictureFile::Read(*file, "portrait") : nullptr;
  if (portrait) _avatarImage->sprite = Engine::Sprite::Of(portrait);
  _playButton->SetActive(film != nullptr);
  // A new film is posted before she goes on.
  _closeButton->SetActive(!film || film->IsPosted);
  _postButton->GetObject().SetActive(film && !film->IsPosted);

  Clean(*comments);
  lastCommenter.clear();
  untilComment = Random::Shared().Real(5, 20);
  if (film)
    for (auto& comment : film->CommentDatas) AddComment(comment);

  Clean(*recommended);
  const auto& films = RecordData->VideoDatas;
  constexpr size_t fewest = 5;
  size_t shown = 0;
  const auto addArea = [&](std::shared_ptr<DIYVideoData> other) {
    auto* area = RezeZedi::LumoLoad::Instantiate<DIYVideoUIVideoArea>(_videoAreaTemplate, recommended.Get(), Engine::Keep::Local);
    if (!area) return;
    area->Init(std::move(other));
    area->Tapped.AddListener(this, &DIYVideoUIPopup::OnSwitchCurrVideo);
    ++shown;
  };
  for (auto other = films.rbegin(); other != films.rend(); ++other)
    if (*other != film) addArea(*other);
  while (shown < fewest) {
    const size_t before = shown;
    addArea(nullptr);
    if (shown == before) return;
  }
}

void DIYVideoUIPopup::OnSwitchCurrVideo(DIYVideoUIVideoArea& area) {
  if (isPlaying || !isShowed) return;
  newVideoFlow.Stop();
  RecordData->CurrVideoData = area.VideoData();
  InitContents();
  ShowPostButtonEffect();
}

void DIYVideoUIPopup::OnButtonClick(RezeZedi::LumoUINormalButton& button) {
  if (button.ButtonID() == LumoUIButtonID::DIY_VideoPlay && !playing.IsRunning()) playing = StartRoutine(PlayVideo());
  if (button.ButtonID() == LumoUIButtonID::DIY_VideoExit) {
    DDNA::GameDDNAFlowStepData::LunchDDNA(DDNA::GameDDNAStepType::Video_close);
    StartRoutine(ExitVideo());
  }
  if (button.ButtonID() == LumoUIButtonID::DIY_VideoPost && guide) guide->HideHandClick();
}

void DIYVideoUIPopup::TriggerCloseButton() {
  if (hasFilm) return triggerClick->Dispatch(LumoUIButtonID::DIY_VideoExit);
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
  co_yield Engine::Until([this] { return !playing.IsRunning() && !isPlaying; });
  co_yield Seconds(0.5);
  for (int left = Random::Shared().Int(1, 4); left > 0; --left) {
    AddRandomComment();
    co_yield Seconds(Random::Shared().Real(0.5f, 1));
  }
  ShowPostButtonEffect();
}

void DIYVideoUIPopup::ShowPostButtonEffect() {
  if (!film || film->IsPosted) return;
  _postButton->PlayTweenScale();
  if (gameRecordStateModel->IsFTUEFinished()) return;
  if (!guide) guide = LMGuideManager::Create(front.Get());
  guide->ShowHandClick(guide->Over(_postButton->GetObject()));
}

void DIYVideoUIPopup::OnUpdate() {
  if (!film || !film->IsPosted || !isShowed || isPlaying) return;
  untilComment -= GetWorld().clock.Delta();
  if (untilComment > 0) return;
  untilComment = Random::Shared().Real(5, 20);
  AddRandomComment();
}

void DIYVideoUIPopup::AddRandomComment() {
  const auto comment = GenerateCommentData();
  if (!comment) return;
  film->CommentDatas.push_back(*comment);
  RezeZedi::LumoAudio::PlaySound(LumoAudioID::Button_Click_06);
  AddComment(*comment);
}

std::optional<DIYVideoCommentData> DIYVideoUIPopup::GenerateCommentData() {
  const auto& followers = requests->FollowerDatas;
  if (!film || followers.empty() || std::ssize(film->CommentDatas) >= DIYVideoConfigData::VIDEO_COMMENT_MAX_COUNT)
    return std::nullopt;
  auto& chance = Random::Shared();
  auto who = chance.Pick(followers).Id;
  while (who == lastCommenter && followers.size() > 1) who = chance.Pick(followers).Id;
  // Nobody changes her mind about a film.
  const auto before = std::ranges::find(film->CommentDatas, who, &DIYVideoCommentData::FollowerId);
  const auto level = before != film->CommentDatas.end() ? before->Level
                     : chance.Int(0, 200) > 179         ? DIYVideoUICommentLevel::Bad
                                                        : DIYVideoUICommentLevel::Good;
  return RecordData->GenerateContentCommentData(level, who);
}

void DIYVideoUIPopup::AddComment(const DIYVideoCommentData& comment) {
  lastCommenter = comment.FollowerId;
  auto* area = RezeZedi::LumoLoad::Instantiate<DIYVideoUICommentArea>(_commentsAreaTemplate, comments.Get(), Engine::Keep::Local);
  if (!area) return;
  // The newest is read first.
  area->GetObject().SetSiblingIndex(0);
  area->Init(comment);
}

Routine DIYVideoUIPopup::PlayVideo() {
  if (!film || isPlaying) co_return;
  isPlaying = true;
  statusArea->StopGrowEffect();
  const auto scene = RezeZedi::ResourceManagement::ResourceManager::LoadScene(_videoSceneName, true);
  co_yield Engine::Until([&scene] { return scene->IsDone(); });
  if (scene->HasFailed()) {
    isPlaying = false;
    co_return;
  }
  for (int frame = 0; frame < 2; ++frame) co_yield Engine::NextFrame();
  body->SetActive(false);
  hasFilm = true;
  StartPlayerSignal->Dispatch();
}

Routine DIYVideoUIPopup::ExitVideo() {
  if (!std::exchange(hasFilm, false)) co_return;
  ExitPlayerSignal->Dispatch();
  body->SetActive(true);
  const auto scene = GetWorld().scenes.Unload(_videoSceneName);
  co_yield Engine::Until([&scene] { return scene->IsDone(); });
  isPlaying = false;
}

}  // namespace Game::DIY::Video
