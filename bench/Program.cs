Console.WriteLine("Tavolix");
