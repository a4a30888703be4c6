/*
 * Tries TcpClient against a server that listens, one that hangs up and one that never reads, and
 * checks the text encodings. Failures must show as false, and a blocked send must end within the
 * time limit.
 */
#include "engine/net/tcp_client.h"

#include "engine/net/encoding.h"
#include "tests/engine/net/test_server.h"

namespace Engine {

TEST(TcpClient, SpeaksToAServerAndSurvivesItsEnd) {
  TestServer server;
  TcpClient client;
  ASSERT_TRUE(client.Connect("127.0.0.1", server.port)) << client.Error();
  EXPECT_TRUE(client.Send("+log|hello\r\n"));
  // Without an answer to give, the server reads until the client closes, so Heard would wait
  // forever before this.
  client.Close();
  EXPECT_EQ(server.Heard(), "+log|hello\r\n");
  EXPECT_FALSE(client.Send("to nobody"));

  TestServer impatient("bye");
  ASSERT_TRUE(client.Connect("127.0.0.1", impatient.port));
  client.Send("hello.");
  // Returns once the server has read up to the full stop, answered and hung up. A send right after
  // may still succeed until the system learns of the end, hence the repeated tries.
  impatient.Heard();
  int tries = 0;
  while (client.Send("still there?") && ++tries < 100) usleep(1000);
  EXPECT_LT(tries, 100);
  EXPECT_FALSE(client.Connect("no address", 80));
  EXPECT_NE(client.Error(), "");
}

TEST(TcpClient, WaitsNoLongerThanItMay) {
  // Somebody who takes the call and never listens.
  const Listener deaf;
  TcpClient client(std::chrono::milliseconds(50));
  ASSERT_TRUE(client.Connect("127.0.0.1", deaf.port));
  // More than the system buffers, so Send has to block and run into its 50 ms.
  const std::string much(50'000'000, 'x');
  const auto before = std::chrono::steady_clock::now();
  EXPECT_FALSE(client.Send(much));
  EXPECT_NE(client.Error(), "");
  EXPECT_LT(std::chrono::steady_clock::now() - before, std::chrono::seconds(1));
}

TEST(Encoding, SurvivesTheTrip) {
  EXPECT_EQ(PercentEncode("Zoé & co/~a"), "Zo%C3%A9%20%26%20co%2F~a");
  EXPECT_EQ(PercentDecode("Zo%C3%A9%20100%"), "Zoé 100%");
  const std::pair<std::string, std::string> cases[] = {
      {"", ""}, {"f", "Zg=="}, {"fo", "Zm8="}, {"foo", "Zm9v"}, {"\xff\xfe", "//4="}};
  for (auto& [bytes, text] : cases) {
    EXPECT_EQ(Base64Encode(bytes), text);
    EXPECT_EQ(Base64Decode(text), bytes);
  }
  EXPECT_EQ(Base64Decode("no base!"), std::nullopt);
}

}  // namespace Engine
