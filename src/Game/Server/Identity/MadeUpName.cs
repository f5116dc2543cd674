namespace Tavolix.Server;

/// <summary>The name that a new player goes by until they choose one. The machine's own name is nobody's business.</summary>
static class MadeUpName
{
    // With two digits, the longest pair still fits the 16 letters of a name.
    static readonly string[] tastes =
        ["Smoky", "Spicy", "Crispy", "Sunny", "Zesty", "Toasty", "Sweet", "Salty", "Juicy", "Hungry", "Merry", "Golden"];
    static readonly string[] guests = ["Otter", "Panda", "Fox", "Badger", "Duck", "Rabbit", "Shrimp", "Tiger", "Koala", "Moose", "Gecko", "Puffin"];

    // Not from the game's own random source: a seeded run must deal the same boards whether or not a name was drawn.
    public static string Next() => $"{Any(tastes)}{Any(guests)}{Random.Shared.Next(10, 100)}";

    static string Any(string[] words) => words[Random.Shared.Next(words.Length)];
}
