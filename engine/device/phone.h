#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

/// Something that the phone lays over the game: an advert, a question, a page.
struct PhoneCard {
  std::string subject, title, text;
  std::vector<std::string> buttons;
  /// Files that can be chosen instead. They are counted before the buttons.
  std::vector<std::string> pictures = {};
  /// What it is all about, in large digits.
  int64_t figure = 0;
  /// By name of what they are given for.
  std::map<std::string, int> stars = {};
};

/// The simulated phone behind `Device`: what a real one would do and say. It agrees to everything unless it is told
/// otherwise, and never answers inside the call.
class Phone {
 public:
  static Phone& Get();

  enum class Answer { Yes, No, Silence };
  /// By subject: a right ("android.permission.CAMERA"), "consent", "album", "notes", "signIn", "internet", "storeFile"
  /// (is it here from the beginning), "advert" (can it be shown), "watched" (is it watched to its end), or whatever else
  /// somebody asks for.
  /// The player's preferences may refuse too: "phone refuses android.permission.CAMERA": 1.
  void SetAnswer(const std::string& subject, Answer answer) { answers[subject] = answer; }
  void ForgetAnswers() { answers.clear(); }

  /// What can be seen at once: is a right given, is an advert ready?
  bool Agrees(std::string_view subject) const { return AnswerTo(subject) == Answer::Yes; }
  void Ask(const std::string& subject, std::function<void(bool agreed)> then) const;

  /// It lets a right be asked for only when the player was told why.
  bool wantsReasons = false;

  /// False when there is none to show; then nothing follows.
  bool ShowAdvert(const std::string& place, std::function<void(bool watched)> then) const;
  /// Gives the pressed button's number.
  void ShowCard(PhoneCard card, std::function<void(int button)> then) const;
  /// Draws cards and calls `pressed` once. Without it the first button is pressed by itself.
  std::function<void(const PhoneCard& card, std::function<void(int button)> pressed)> cardView;

  /// A strip of adverts along the lower edge, until it is hidden or the player closes it.
  void ShowBanner(std::function<void()> closed) const;
  void HideBanner() const;
  /// Of the screen's height.
  static constexpr float bannerHeight = 0.08f;
  /// Draws it, in place of the one that is there. Who is to hear of its end is missing when there shall be none.
  std::function<void(std::function<void()> closed)> bannerView;

  /// A few words that ask for nothing.
  void ShowToast(const std::string& text) const;
  /// Draws them.
  std::function<void(const std::string& text)> toastView;

  /// The album is a folder beside the player's data. Another picture of that name is kept.
  void SaveToAlbum(const std::string& name, const std::string& bytes, std::function<void(bool saved)> then) const;
  static std::string AlbumFolder();
  /// PNG and JPEG, the newest first.
  static std::vector<std::string> AlbumPictures();
  /// The player chooses one of its pictures; "" when she doesn't. Title, text and button are the card's.
  void PickFromAlbum(const std::string& title, const std::string& text, const std::string& button,
                     std::function<void(const std::string& path)> then) const;

  /// The account is this machine's own; its name stays the same on every start.
  void SignIn(std::function<void(bool signedIn)> then);
  void SignOut() { signedIn = false; }
  bool IsSignedIn() const { return signedIn; }
  static std::string AccountId();

 private:
  Answer AnswerTo(std::string_view subject) const;

  std::map<std::string, Answer, std::less<>> answers;
  bool signedIn = false;
};

}  // namespace Engine
