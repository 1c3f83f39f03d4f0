Console.WriteLine("Ringwall");
