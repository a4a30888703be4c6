/*
 * Checks the calls that pass between the engine and native classes built here from named lambdas,
 * and how the phone answers questions, shows adverts and saves pictures. Calls into a native
 * object return at once, while what it tells the game, and the phone's answers, arrive with the
 * next Step. The phone and the registered classes outlive a single test, so the fixture clears
 * what the tests have set.
 */
#include "engine/device/device.h"

#include "engine/device/phone.h"
#include "engine/files/files.h"
#include "tests/engine/world_fixture.h"

namespace Engine {

namespace {

/// Hears what the device says.
class Listener : public Component {
 public:
  void OnAdvertClosed(const std::string& text) { heard.push_back(text); }
  void OnReady() { heard.push_back("ready"); }
  std::vector<std::string> heard;

  // Tell looks methods up by name at run time, so both have to be listed here. The heard list is
  // read directly and needs no entry.
  BOOST_DESCRIBE_CLASS(Listener, (Component), (OnAdvertClosed, OnReady), (), ())
};
LUMO_CLASS(Listener);

using Methods = std::map<std::string, NativeObject::Method, std::less<>>;

class DeviceTest : public WorldFixture {
 protected:
  void TearDown() override {
    Phone::Get().ForgetAnswers();
    // The advert test leaves a lambda here that refers to its own locals, and those are gone by
    // now.
    Phone::Get().cardView = nullptr;
    Device::SetClass("com.studio.Adverts", nullptr);
  }
};

}  // namespace

TEST_F(DeviceTest, CallsAndIsCalledBackByName) {
  auto& listener = world.Create("AdvertReceiver").Add<Listener>();
  const auto show = [](NativeArguments given) {
    Device::Tell("AdvertReceiver", "OnAdvertClosed", given[0].Text());
    Device::Tell("AdvertReceiver", "OnReady");
    // 1 << 40 does not fit into 32 bits, so the answer is true just when the number came through
    // uncut.
    return NativeValue(given[1].Long() == 1ll << 40);
  };
  const auto adverts = std::make_shared<NativeObject>("advert service", Methods{{"show", show}});
  const auto getService = [=](NativeArguments) { return NativeValue(adverts); };
  Device::SetClass("com.studio.Adverts",
                   std::make_shared<NativeObject>("adverts", Methods{{"getService", getService}}));

  const auto service = Device::Call("com.studio.Adverts", "getService").Object();
  ASSERT_TRUE(service);
  EXPECT_TRUE(service->Call("show", "sceneTransitions", 1ll << 40).Bool());
  // The native method has returned, yet its two messages still wait for the step.
  EXPECT_TRUE(listener.heard.empty());
  Step();
  EXPECT_EQ(listener.heard, (std::vector<std::string>{"sceneTransitions", "ready"}));
}

TEST_F(DeviceTest, WhatIsAbsentGivesNoneAndALogLine) {
  EXPECT_TRUE(Device::Call("com.studio.Nothing", "get").IsNone());
  EXPECT_TRUE(NativeObject("empty").Call("get", 1).IsNone());
  EXPECT_TRUE(NativeObject("empty").Read("MODEL").IsNone());
  EXPECT_FALSE(Device::New("com.studio.Nothing"));
  Device::Tell("Nobody", "OnReady");
  Step();
  EXPECT_FALSE(Device::OpenAddress("file:///etc/passwd"));
  // Six attempts above, one line for each.
  EXPECT_EQ(TakeLog().size(), 6u);
}

TEST(DeviceFactsTest, ALanguageHasItsCountry) {
  // Looked up once, so it takes a process of its own.
  GTEST_FLAG_SET(death_test_style, "threadsafe");
  const auto isBrazilian = [] {
    setenv("LANG", "pt_BR.UTF-8", 1);
    return Device::Facts().language == "pt_BR";
  };
  // The exit code carries the answer out of the child process. The threadsafe style starts the
  // test program anew there, so no facts looked up earlier are inherited.
  EXPECT_EXIT(_exit(isBrazilian() ? 0 : 1), testing::ExitedWithCode(0), "");
}

TEST_F(DeviceTest, ThePhoneAgreesRefusesOrKeepsSilent) {
  auto& phone = Phone::Get();
  std::vector<bool> answers;
  const auto then = [&](bool agreed) { answers.push_back(agreed); };
  // The answer that counts is the one set when the question is put. Were it read at the step, all
  // three would meet Silence, which calls nothing back.
  for (const auto answer : {Phone::Answer::Yes, Phone::Answer::No, Phone::Answer::Silence}) {
    phone.SetAnswer("android.permission.CAMERA", answer);
    phone.Ask("android.permission.CAMERA", then);
  }
  EXPECT_TRUE(answers.empty());
  Step();
  EXPECT_EQ(answers, (std::vector{true, false}));
}

TEST_F(DeviceTest, AnAdvertIsWatchedOnceItsCardIsClosed) {
  auto& phone = Phone::Get();
  std::vector<bool> watched;
  std::function<void(int)> close;
  phone.cardView = [&](const PhoneCard& card, std::function<void(int)> pressed) {
    EXPECT_EQ(card.buttons, std::vector<std::string>{"Close"});
    // Kept so that the test decides when the card closes.
    close = pressed;
  };
  ASSERT_TRUE(phone.ShowAdvert("moreApps", [&](bool result) { watched.push_back(result); }));
  Step(3);
  EXPECT_TRUE(watched.empty());
  // The index of the card's one button.
  close(0);
  Step();
  EXPECT_EQ(watched, std::vector{true});
  phone.SetAnswer("advert", Phone::Answer::No);
  EXPECT_FALSE(phone.ShowAdvert("moreApps", nullptr));
}

TEST_F(DeviceTest, TheAlbumKeepsEveryPictureAndStaysInItsFolder) {
  int saved = 0;
  // The folders before a name are dropped and a taken name gets a number, so three files are
  // saved. The bare ".." names no file and is not counted as done.
  for (const char* name : {"photo.png", "photo.png", "../../photo.png", ".."})
    Phone::Get().SaveToAlbum(name, "picture", [&](bool done) { saved += done; });
  Step();
  EXPECT_EQ(saved, 3);
  EXPECT_EQ(Files::List(Phone::AlbumFolder()), (std::vector<std::string>{"photo 2.png", "photo 3.png", "photo.png"}));
  EXPECT_TRUE(Phone::AlbumPictures().empty()) << "whatever they are called";
  Files::Write(Phone::AlbumFolder() + "/photo 3.png", "\xFF\xD8\xFF\xE0");
  // The name has stayed the same and the content has changed, so a picture is known by its first
  // bytes.
  EXPECT_EQ(Phone::AlbumPictures().size(), 1u);
}

}  // namespace Engine
