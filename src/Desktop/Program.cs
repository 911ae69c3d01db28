Console.WriteLine("銀杏牌局");
