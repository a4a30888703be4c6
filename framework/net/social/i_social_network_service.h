#pragma once

#include <boost/describe/class.hpp>

#include <string>
#include <vector>

namespace Quarvel {

/// A social network. Its answers come as signals.
class ISocialNetworkService {
 public:
  virtual ~ISocialNetworkService() = default;
  /// Its client has started.
  virtual bool IsInitialized() const = 0;
  /// The game's own, there.
  virtual std::string AppId() const = 0;
  /// Called once, when the game's server has answered or can't be reached.
  virtual void Init() = 0;
  virtual void Login() = 0;
  virtual void Logout() = 0;
  virtual void InviteFriends() = 0;
  virtual void GetFriendList() = 0;
  virtual void GetPermissions() = 0;
  virtual void Publish() = 0;
  /// Of anybody there, in pixels.
  virtual void RequestPhoto(const std::string& userId, int width, int height) = 0;
  /// Tells users of the network, by their accounts there, about the game.
  virtual void FacebookNotificationRequest(const std::string& message, const std::string& title,
                                           const std::string& data, const std::vector<std::string>& recipients) = 0;

  // Of the signed-in user; empty without one.
  virtual bool IsLoggedIn() const = 0;
  virtual std::string UserId() const = 0;
  virtual std::string UserToken() const = 0;
  virtual std::string UserName() const = 0;
  virtual std::string Email() const = 0;
  virtual std::string PhotoUrl() const = 0;

  BOOST_DESCRIBE_CLASS(ISocialNetworkService, (), (), (), ())
};

/// For a game without a social network: writes down what it was asked for. No login ever completes.
class NullSocialNetworkProvider : public ISocialNetworkService {
 public:
  void Login() override { Debug("Login"); }
  void Logout() override { Debug("Logout"); }
  void InviteFriends() override { Debug("InviteFriends"); }
  void GetFriendList() override { Debug("GetFriendList"); }
  void GetPermissions() override { Debug("GetPermissions"); }
  void Publish() override { Debug("Publish"); }
  void RequestPhoto(const std::string&, int, int) override { Debug("RequestPhoto"); }
  void FacebookNotificationRequest(const std::string&, const std::string&, const std::string&,
                                   const std::vector<std::string>&) override {
    Debug("RecommendToFriends");
  }

  bool IsInitialized() const override { return false; }
  std::string AppId() const override { return ""; }
  bool IsLoggedIn() const override { return false; }
  std::string UserId() const override { return ""; }
  std::string UserToken() const override { return ""; }
  std::string UserName() const override { return ""; }
  std::string Email() const override { return ""; }
  std::string PhotoUrl() const override { return ""; }

 private:
  // Not for the injector.
  void Init() override { Debug("Init"); }
  static void Debug(const char* text);

  BOOST_DESCRIBE_CLASS(NullSocialNetworkProvider, (ISocialNetworkService), (), (), ())
};

}  // namespace Quarvel
