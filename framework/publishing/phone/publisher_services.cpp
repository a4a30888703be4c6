/*
 * Plays the phone's side of the publisher, so that the plugins find native classes to call.
 * Connect registers two classes by name: one leads through the activity to the service manager and
 * its services, the other runs Start. Methods answer by their return value, or later by a message
 * through Say. What they do goes to the simulated Phone; consent, age and the session count are
 * kept in the preferences. Adverts are announced once there is an answer about consent, first by
 * Start and again by Absence whenever the player comes back.
 */
#include "framework/publishing/phone/publisher_services.h"

#include <algorithm>
#include <cmath>
#include <optional>

#include "engine/base/log.h"
#include "engine/base/texts.h"
#include "engine/classes/json.h"
#include "engine/device/device.h"
#include "engine/device/phone.h"
#include "engine/draw/screen.h"
#include "engine/files/content_files.h"
#include "engine/files/preferences.h"
#include "engine/world/world.h"
#include "framework/publishing/plugins/qvp_core.h"
#include "framework/util/qv_preferences.h"

namespace Quarvel {

using Engine::Device;
using Engine::Log;
using Engine::NativeArguments;
using Engine::NativeObject;
using Engine::NativeValue;
using Engine::Phone;
using Engine::Preferences;
using Engine::TextOf;

namespace {

using Methods = std::map<std::string, NativeObject::Method, std::less<>>;

// An empty or absent consent means that she hasn't answered yet. For the age it matters just
// whether the key is there.
constexpr const char *sessionKey = "phone/session", *consentKey = "phone/consent", *ageKey = "phone/age";

std::shared_ptr<NativeObject> Service(const char* name, Methods methods) {
  return std::make_shared<NativeObject>(name, std::move(methods));
}

/// Most of it has nothing to say.
NativeObject::Method Quietly(std::function<void(NativeArguments)> act) {
  // A native method has to return something, so act is followed by an empty value.
  return [act = std::move(act)](NativeArguments given) {
    act(given);
    return NativeValue();
  };
}

// The way back into the game: the operation is the name of the message, and json stays empty when
// the name says enough.
void Say(const std::string& operation, const std::string& json = "") {
  Device::Tell("QVPluginsSceneObject", operation, json);
}

// The doubled braces are how fmt writes single ones: "shouldReward" and true give {"shouldReward":
// true}.
std::string Json(const char* what, bool is) { return fmt::format(R"({{"{}": {}}})", what, is); }

// Builds one advert service. The names of its two methods are parameters because the promotion
// calls them differently; closed goes to the phone together with the advert.
std::shared_ptr<NativeObject> Adverts(const char* name, const char* show, const char* isReady,
                                      std::function<void(bool watched)> closed) {
  return Service(
      name,
      {{show, [=](NativeArguments given) { return NativeValue(Phone::Get().ShowAdvert(given[0].Text(), closed)); }},
       {isReady, [](NativeArguments) { return NativeValue(Phone::Get().Agrees("advert")); }}});
}

/// In the phone's own units.
int BannerHeight() {
  // The banner's share of the screen height, in pixels. Divided by the pixel scale it is rounded
  // up, so that the height told is never less than the banner takes: 150 pixels at a scale of 2.75
  // make 55.
  const float pixels = Phone::bannerHeight * static_cast<float>(Engine::Screen::Size().y);
  return static_cast<int>(std::ceil(pixels / Device::Facts().PixelScale()));
}

bool ShowBanner() {
  // A phone without adverts gets the failure message and false, and none of the messages about
  // displaying.
  if (!Phone::Get().Agrees("advert")) {
    Say("onBannerFailed");
    return false;
  }
  Say("onBannerWillDisplay");
  // This handler reports the close and then the hiding, while the hide method below sends the
  // second message by itself.
  Phone::Get().ShowBanner([] {
    Say("onBannerClose");
    Say("onBannerHidden");
  });
  Say("onBannerShown");
  return true;
}

// The banner service counts as active even when the phone refuses adverts; the refusal shows when
// show is called.
Methods Banners() {
  return {{"show", [](NativeArguments) { return NativeValue(ShowBanner()); }},
          {"hide", Quietly([](NativeArguments) {
             Phone::Get().HideBanner();
             Say("onBannerHidden");
           })},
          {"isActive", [](NativeArguments) { return NativeValue(true); }},
          {"isAlignedToTop", [](NativeArguments) { return NativeValue(false); }},
          {"getAdHeight", [](NativeArguments) { return NativeValue(BannerHeight()); }}};
}

/// Scores and awards of the account, as long as the game runs.
class Account {
 public:
  static Methods All() {
    // The methods below hold this pointer, so the account lives as long as they do. Another call
    // of All would begin with an empty one.
    const auto self = std::make_shared<Account>();
    return {
        {"signIn", Quietly([](NativeArguments) {
           // The outcome isn't returned but comes as one of two messages, once the phone has it.
           Phone::Get().SignIn([](bool signedIn) { Say(signedIn ? "OnSocialSignInSuccess" : "OnSocialSignInFail"); });
         })},
        {"signOut", Quietly([](NativeArguments) {
           Phone::Get().SignOut();
           Say("OnSocialSignOut");
         })},
        {"isSignedIn", [](NativeArguments) { return NativeValue(Phone::Get().IsSignedIn()); }},
        {"setPlayerScore",
         Quietly([self](NativeArguments given) { Raise(self->scores[given[1].Text()], given[0].Long()); })},
        {"reportProgress",
         Quietly([self](NativeArguments given) { Raise(self->achievements[given[0].Text()], given[1].Long()); })},
        {"showLeaderboard", Quietly([self](NativeArguments given) {
           ShowPage("leaderboard", "txt_title_likes", "", self->Score(given[0].Text()));
         })},
        {"showAchievements", Quietly([self](NativeArguments) {
           // Awards are worked out anew for each page; with none reached, a text takes their
           // place.
           const auto stars = self->Stars();
           ShowPage("achievements", "txt_title_awards", stars.empty() ? "txt_awards_none" : "", 0, stars);
         })}};
  }

 private:
  using Values = std::map<std::string, int64_t>;

  // A lower figure never replaces a higher one, and a new entry starts at 0. Mind the order of
  // arguments above: a score comes before its leaderboard, but progress comes after its
  // achievement.
  static void Raise(int64_t& value, int64_t reached) { value = std::max(value, reached); }

  /// On that leaderboard, or on any.
  int64_t Score(const std::string& leaderboard) const {
    // An unknown leaderboard, or one without scores, therefore shows 0.
    int64_t best = 0;
    for (const auto& [name, score] : scores)
      if (leaderboard.empty() || leaderboard == name) best = std::max(best, score);
    return best;
  }

  /// By kind: "achievement_cut2" is the second star of "achievement_cut".
  std::map<std::string, int> Stars() const {
    std::map<std::string, int> stars;
    for (const auto& [name, progress] : achievements) {
      // Progress counts in percent, and an award below 100 earns no star. An empty name has no
      // last character to read.
      if (name.empty() || progress < 100) continue;
      // The last character is the star and the rest is the kind, so a name has to end in a single
      // digit. "achievement_cut1" and "achievement_cut2" share the key "achievement_cut", and the
      // higher one, 2, stays.
      auto& reached = stars[name.substr(0, name.size() - 1)];
      reached = std::max(reached, name.back() - '0');
    }
    return stars;
  }

  static void ShowPage(const char* subject, const char* title, const std::string& text, int64_t figure,
                       const std::map<std::string, int>& stars = {}) {
    // An empty text means no words at all, so it isn't looked up. The card has a single button,
    // which is why the answer is ignored.
    const auto words = text.empty() ? "" : TextOf(text);
    Phone::Get().ShowCard({subject, TextOf(title), words, {TextOf("txt_prompt_button_ok")}, {}, figure, stars},
                          [](int) {});
  }

  Values scores, achievements;
};

Methods Privacy() {
  // Saves at once. Forgetting the user stores an empty consent, which Start takes as not yet
  // asked.
  const auto setConsent = [](const std::string& consent) {
    Preferences::Set(consentKey, consent);
    QVPreferences::Save();
  };
  return {{"getConsentStr", [](NativeArguments) { return NativeValue(Preferences::Get(consentKey, "")); }},
          {"setConsent", Quietly([=](NativeArguments given) { setConsent(given[0].Text()); })},
          {"forgetUser", Quietly([=](NativeArguments) { setConsent(""); })},
          {"showPrivacySettings", Quietly([=](NativeArguments) {
             // Button 0 is the first in the list, yes; every other answer is stored as "NPA". No
             // message is sent from here: the next SayWhatIsThere goes by the new value.
             Phone::Get().ShowCard({"consent",
                                    TextOf("txt_title_privacy"),
                                    TextOf("txt_adverts_question"),
                                    {TextOf("txt_button_yes"), TextOf("txt_button_no")}},
                                   [=](int button) { setConsent(button == 0 ? "PA" : "NPA"); });
           })},
          {"setAge", Quietly([](NativeArguments given) {
             // Storing the age is what closes the age gate, since shouldShowAgeGate asks for the
             // key and not for its value.
             Preferences::Set(ageKey, given[0].Int());
             QVPreferences::Save();
           })},
          {"shouldShowAgeGate", [](NativeArguments) { return NativeValue(!Preferences::Has(ageKey)); }}};
}

void BeginSession() {
  // The first session is number 1. It is counted before the message goes out, so whoever then asks
  // for the number gets the new one.
  Preferences::Set(sessionKey, Preferences::Get(sessionKey, 0) + 1);
  QVPreferences::Save();
  Say("OnNewQVPSession");
}

/// Says what it has, to a player who has said what may be known of her.
void SayWhatIsThere() {
  // Without an answer about consent nothing is announced, neither the consent nor the adverts.
  if (Preferences::Get(consentKey, "").empty()) return;
  Say("OnConsentProcessDone");
  // One answer serves all four kinds of advert, because they hang on the same "advert" right.
  const char* loaded = Phone::Get().Agrees("advert") ? R"({"loaded": true})"
                                                     : R"({"loaded": false, "error": "The phone has no adverts"})";
  for (const char* service :
       {"OnInterstitialLoaded", "OnCrossPromotionReady", "OnPromotionLoaded", "OnRewardedAdsReady"})
    Say(service, loaded);
}

/// Sees her leave the game and come back. After a while that is another session.
class Absence : public Engine::Component {
 public:
  void OnPause(bool paused) override {
    const auto now = GetWorld().clock.Now();
    // Leaving stores the time and coming back clears it; before holds what was there until now.
    const auto before = std::exchange(left, paused ? std::optional(now) : std::nullopt);
    // Goes on for a return alone, and not for one without a known departure, such as a first call
    // that isn't a pause.
    if (paused || !before) return;
    // Exactly five minutes still belong to the old session. The session is begun before the
    // adverts are announced.
    if (now - *before > std::chrono::minutes(5)) BeginSession();
    SayWhatIsThere();
  }

 private:
  std::optional<Engine::WallTime> left;

  BOOST_DESCRIBE_CLASS(Absence, (Component), (), (), ())
};
LUMO_CLASS(Absence);

/// It asks for the player's consent once.
void Start() {
  // The component itself isn't needed here; the call is made so that absences are noticed from now
  // on.
  QVPlugins::QVPCore::Plugin<Absence>();
  BeginSession();
  Say("onRemoteFetchCompleted", Json("fetchSucceeded", Phone::Get().Agrees("internet")));
  Say("OnRemoteConsentModeReady", R"({"consentFormType": "ANY"})");
  // A player who answered in an earlier run isn't asked again.
  if (!Preferences::Get(consentKey, "").empty()) return SayWhatIsThere();
  // Start returns without waiting for her, and the adverts are announced from the handler.
  Phone::Get().Ask("consent", [](bool agreed) {
    // A refusal is stored as well. It counts as an answer, so the adverts are announced after it
    // too.
    Preferences::Set(consentKey, std::string(agreed ? "PA" : "NPA"));
    QVPreferences::Save();
    SayWhatIsThere();
  });
}

/// What the publisher has set for one of its services lies beside the game.
NativeValue ConfigurationOf(NativeArguments given) {
  const auto json = Engine::ContentFiles::Read("qvp/configurations/" + given[0].Text() + ".json");
  // A service without a file gets an empty value instead of a configuration object.
  if (!json) return {};
  return Service("configuration", {{"toString", [=](NativeArguments) { return NativeValue(*json); }}});
}

using Values = std::map<std::string, std::string>;

/// What it sets from afar lies there too, and comes over the internet.
Values RemoteValues() {
  constexpr auto file = "qvp/configurations/analytics.json";
  Values values;
  // Being offline looks the same as having no file: both give no values. It is read afresh on each
  // call, so a change of the connection shows at the next one.
  const auto json = Phone::Get().Agrees("internet") ? Engine::ContentFiles::Read(file) : std::nullopt;
  if (!json) return {};
  // A file that can't be read is just a warning, and whatever values has by then is returned.
  if (const auto read = Engine::FromJson(*json, values); !read) Log::Warning("{}: {}", file, read.error);
  return values;
}

NativeValue SayRemoteValue(NativeArguments given) {
  // An unknown key gives an empty text, and the message is sent all the same, so the asker isn't
  // left waiting.
  Say("onRequestValueComplete", RemoteValues()[given[0].Text()]);
  return true;
}

NativeValue SayRemoteDictionary(NativeArguments given) {
  std::vector<std::string> keys;
  Values all = RemoteValues(), wanted;
  // The keys come as a JSON list. If it can't be read, the answer is false and no message follows.
  if (!Engine::FromJson(given[0].Text(), keys)) return false;
  // Every key asked for is in the answer: for a and b with just a known, b is there with an empty
  // text.
  for (const auto& key : keys) wanted[key] = all[key];
  Say("onRequestValueDictionaryComplete", Engine::ToJson(wanted));
  return true;
}

std::map<std::string, std::shared_ptr<NativeObject>> Services() {
  // Makes a method that does no more than log its arguments: "Bread crumb" called with x writes
  // "Bread crumb: x".
  const auto write = [](const char* what) {
    return Quietly([=](NativeArguments given) {
      std::string line = fmt::format("{}:", what);
      for (const auto& value : given) line += " " + value.Text();
      // The line is passed as an argument and not as the format, because braces in a value would
      // otherwise be read as placeholders.
      Log::Info("{}", line);
    });
  };
  // The keys are the names of the service manager's getters, and Connect turns each entry into
  // such a method.
  return {
      {"getInterstitials", Adverts("interstitials", "show", "isReady", [](bool) { Say("OnInterstitialClosed"); })},
      {"getCrossPromotion", Adverts("cross promotion", "show", "isReady", [](bool) { Say("OnCrossPromotionClosed"); })},
      {"getPromotion", Adverts("promotion", "showStand", "isStandReady", [](bool) { Say("OnPromotionClosed"); })},
      {"getRewardedAds", Adverts("rewarded videos", "show", "isReady",
                                 [](bool watched) { Say("OnRewardedAdsClosed", Json("shouldReward", watched)); })},
      {"getBanners", Service("banners", Banners())},
      {"getNativeCampaign",
       Service("native campaign", {{"isReady", [](NativeArguments) { return NativeValue(false); }},
                                   {"getProperties", [](NativeArguments) { return NativeValue("{}"); }}})},
      // It has the whole game from the beginning.
      {"getOnDemandResources", nullptr},
      {"getSocial", Service("game service", Account::All())},
      {"getPrivacySettings", Service("privacy settings", Privacy())},
      {"getSessionMgr",
       Service("sessions",
               {{"getSessionNumber", [](NativeArguments) { return NativeValue(Preferences::Get(sessionKey, 0)); }}})},
      {"getConnectivityManager",
       Service("connectivity", {{"isConnectedToTheInternet",
                                 [](NativeArguments) { return NativeValue(Phone::Get().Agrees("internet")); }}})},
      {"getQvpConfiguration", Service("configurations", {{"getConfiguration", ConfigurationOf}})},
      {"getPopUpMgr", Service("progress", {{"setLevel", Quietly([](NativeArguments given) {
                                              Log::Info("The player has reached level {}", given[0].Int());
                                            })}})},
      {"getAnalytics",
       Service(
           "analytics",
           {{"logEvent", Quietly([](NativeArguments given) {
               // The event's name is the second argument; the number before it says where the
               // event goes.
               Log::Info("Analytics event {} to {}: {}", given[1].Text(), given[0].Long(), given[2].Text());
             })},
            {"endLogEvent", write("Analytics event ends")},
            {"addExtras", write("Analytics extras are added")},
            {"removeExtras", write("Analytics extras are removed")},
            {"isRemoteFetchComplete", [](NativeArguments) { return NativeValue(Phone::Get().Agrees("internet")); }},
            {"getRemoteStringSync", [](NativeArguments given) { return NativeValue(RemoteValues()[given[0].Text()]); }},
            {"getRemoteValue", SayRemoteValue},
            {"getRemoteDictionary", SayRemoteDictionary}})},
      {"getCrashTool", Service("crash tool", {{"addBreadCrumb", write("Bread crumb")},
                                              {"clearAllBreadCrumbs", write("Bread crumbs are cleared")}})},
      {"getAppsFlyer", Service("attribution", {{"logEvent", write("Attribution event")}})}};
}

}  // namespace

void PublisherServices::Connect() {
  // No service here takes the back key, so the game keeps it.
  Methods getters{{"onBackPressed", [](NativeArguments) { return NativeValue(false); }}};
  // Each getter hands out the same object at every call, which is how the account keeps its
  // scores. A null service still gets a getter, and that returns null.
  for (const auto& [getter, service] : Services())
    getters[getter] = [=](NativeArguments) { return NativeValue(service); };
  const auto manager = Service("service manager", std::move(getters));
  const auto packageInfo = [](NativeArguments) {
    const auto& facts = Device::Facts();
    return NativeValue(fmt::format("{} {}", facts.identifier, facts.version));
  };
  // The steps from here to a service are getActivityInstance, getServiceManager and then the
  // service's own getter. Setup has nothing to do on this phone.
  const auto activity =
      Service("activity", {{"setup", Quietly([](NativeArguments) {})},
                           {"getPackageInfo", packageInfo},
                           {"getServiceManager", [=](NativeArguments) { return NativeValue(manager); }}});
  Device::SetClass(
      "com.quarvel.qvplugins.qvpengine.QVPEngineMainActivity",
      Service("activity class", {{"getActivityInstance", [=](NativeArguments) { return NativeValue(activity); }}}));
  // Connect just registers. The session, the messages and the question about consent wait until
  // engineStart is called.
  Device::SetClass("com.quarvel.orvo.core.ServiceManager",
                   Service("publisher", {{"engineStart", Quietly([](NativeArguments) { Start(); })}}));
}

}  // namespace Quarvel
