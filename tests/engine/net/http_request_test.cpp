/*
 * Sends requests to a TestServer on this machine, to files and to a function that plays the
 * server. A request made by Get or Post gets its answer while Step runs, so the tests start it,
 * step and then read the text or the error. Limits are covered as well: on size, on time, on
 * redirects and on schemes.
 */
#include "engine/net/http_request.h"

#include "engine/files/files.h"
#include "engine/files/folders.h"
#include "engine/world/component.h"
#include "tests/engine/net/test_server.h"
#include "tests/engine/world_fixture.h"

namespace Engine {

namespace {

class HttpRequestTest : public WorldFixture {
 protected:
  // Both settings are static and would reach into the next test.
  void TearDown() override {
    HttpRequest::SetServer(nullptr);
    HttpRequest::HoldAnswers(false);
  }
};

}  // namespace

TEST_F(HttpRequestTest, SendsHeadersInOrderAndReadsTheWholeAnswer) {
  const std::string page(100'000, '.');
  TestServer server("HTTP/1.1 404 Not Found\r\nQVSTATUS: 17\r\nContent-Length: 100000\r\n\r\n" + page);
  // The body ends in a full stop because that is where TestServer stops reading. The third header
  // carries a line break that would begin a header of its own; it has to be left out, with one log
  // line.
  const auto request = HttpRequest::Post(server.Address() + "players/7", "{\"a\":1}.",
                                         {{"token", ""}, {"clientVersion", "1.0"}, {"bad", "x\r\ninjected: 1"}});
  EXPECT_FALSE(request->IsDone());
  Step();
  ASSERT_TRUE(request->IsDone());
  // A 404 is still an answer: Error stays empty, and the status line is found under "NULL".
  EXPECT_EQ(request->Error(), "");
  EXPECT_TRUE(request->Text() == page) << request->BytesReceived();
  EXPECT_EQ(request->AnswerHeaders().at("NULL"), "HTTP/1.1 404 Not Found");
  EXPECT_EQ(request->AnswerHeaders().at("qvStatus"), "17");
  const auto heard = server.Heard();
  EXPECT_TRUE(heard.starts_with("POST /players/7 HTTP/1.1\r\n"));
  EXPECT_TRUE(heard.ends_with("\r\n\r\n{\"a\":1}."));
  EXPECT_LT(heard.find("token:\r\n"), heard.find("clientVersion: 1.0\r\n"));
  EXPECT_EQ(heard.find("injected"), heard.npos);
  EXPECT_EQ(TakeLog().size(), 1u);
}

TEST_F(HttpRequestTest, NeverFollowsToAnotherPlace) {
  TestServer server("HTTP/1.1 301 Moved Permanently\r\nLocation: file:///etc/hostname\r\nContent-Length: 0\r\n\r\n");
  const auto moved = HttpRequest::Get(server.Address());
  const auto foreign = HttpRequest::Get("gopher://127.0.0.1/");
  Step();
  EXPECT_EQ(moved->AnswerHeaders().at("NULL"), "HTTP/1.1 301 Moved Permanently");
  EXPECT_EQ(moved->Text(), "");
  EXPECT_TRUE(foreign->IsDone());
  EXPECT_NE(foreign->Error(), "");
}

TEST_F(HttpRequestTest, TakesNoEndlessAnswer) {
  // One MiB above the limit of 64 MiB. No length is announced, so the client has to count while it
  // reads.
  TestServer server("HTTP/1.1 200 OK\r\n\r\n" + std::string(65 << 20, 'x'));
  const auto request = HttpRequest::Get(server.Address());
  Step();
  EXPECT_EQ(request->Error(), "The answer is too large");
  EXPECT_LE(request->BytesReceived(), 64u << 20);
}

TEST_F(HttpRequestTest, WaitsForAWholeAnswerOnlySoLong) {
  // The answer is 219 bytes at 20 ms each, more than four seconds against the one allowed. Bytes
  // keep coming, so only a limit on the whole time can end it, not one on silence.
  TestServer server("HTTP/1.1 200 OK\r\n\r\n" + std::string(200, 'x'), std::chrono::milliseconds(20));
  const auto request = HttpRequest::Get(server.Address());
  request->longestSeconds = 1;
  Step();
  EXPECT_NE(request->Error(), "");
  EXPECT_LT(request->BytesReceived(), 200u);
}

TEST_F(HttpRequestTest, GivesUpASilentServerAsSoonAsItIsTold) {
  // The system completes the connection through the listen queue, though nobody accepts it; the
  // request therefore connects and then waits in vain.
  const Listener silent;
  const auto request = HttpRequest::Get("http://127.0.0.1:" + std::to_string(silent.port));
  request->longestSeconds = 1;
  const auto begin = std::chrono::steady_clock::now();
  Step();
  EXPECT_NE(request->Error(), "");
  EXPECT_LT(std::chrono::steady_clock::now() - begin, std::chrono::seconds(10));
}

TEST_F(HttpRequestTest, FailsWithAnErrorWhenNobodyListens) {
  // Taken from a server that has come and gone, so that the connection is refused.
  int port;
  { port = TestServer().port; }
  const auto request = HttpRequest::Get("http://127.0.0.1:" + std::to_string(port));
  Step();
  ASSERT_TRUE(request->IsDone());
  EXPECT_NE(request->Error(), "");
  EXPECT_EQ(request->BytesReceived(), 0u);
}

TEST_F(HttpRequestTest, ReadsFilesByAddressAndByPath) {
  const std::string path = Folders::Temporary() + "/a letter.txt";
  Files::Write(path, "dear Lumo");
  const std::vector addresses{path, "file://" + path, "file://" + Folders::Temporary() + "/a%20letter.txt"};
  for (auto& address : addresses) {
    const auto request = HttpRequest::Get(address);
    Step();
    EXPECT_EQ(request->Text(), "dear Lumo") << address;
  }
  const auto missing = HttpRequest::Get("file:///absent");
  Step();
  EXPECT_TRUE(missing->IsDone() && !missing->Error().empty());
}

TEST_F(HttpRequestTest, ATestCanAnswerAndHoldAnswersBack) {
  HttpRequest::SetServer([](const HttpRequest& request) -> std::optional<HttpAnswer> {
    return HttpAnswer{"", {{"NULL", "HTTP/1.1 200 OK"}}, request.address + "!"};
  });
  HttpRequest::HoldAnswers(true);
  const auto request = HttpRequest::Get("https://example.invalid");
  auto unwanted = HttpRequest::Get("https://example.invalid/2");
  Step(3);
  EXPECT_FALSE(request->IsDone());
  // Dropped while its answer is held back, so letting the answers go must cope with a request that
  // nobody here owns any more.
  unwanted = nullptr;
  HttpRequest::HoldAnswers(false);
  Step();
  EXPECT_EQ(request->Text(), "https://example.invalid!");
}

}  // namespace Engine
