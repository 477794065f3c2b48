Console.WriteLine("Marrowby Folk");
