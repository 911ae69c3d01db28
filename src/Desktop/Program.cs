using Ginkgo;

using var game = new GameWindow("銀杏牌局", 1280, 720);
game.Run();
