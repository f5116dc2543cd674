/*
 * Fills an empty database in a fixed order: Found moves in the residents, spreads part of them
 * over teams, lets Residents.CatchUp play the past months and finally writes a welcome letter to
 * mail.json. One random generator with a fixed seed goes through all steps, so adding, removing or
 * reordering a draw changes everyone who comes after it.
 */
using System.Text.Json;
using static Tavolix.Servers.Calendar;

namespace Tavolix.Servers;

/// <summary>Fills a new database with made-up players and teams, so that one player alone finds boards and teams alive.</summary>
static class Settlement
{
    /// <summary>
    /// Residents are numbered from 0 to 359. Residents.Order reserves this many order numbers at a
    /// time, so that each resident can add their own number without a clash.
    /// </summary>
    public const int Population = 360;

    const int PastMonths = 5, Avatars = 12, Frames = 12, Badges = 5, NameEffects = 5, Logos = 13, TeamLevel = 20;

    /// <summary>
    /// Residents are dealt out in turn, so each of the ten countries gets 36 of the 360.
    /// </summary>
    static readonly (string Country, string Names)[] neighbourhoods =
    [
        ("us", "Maya Dexter Harper Wyatt Nora Felix Ruby Otis Hazel Miles June Cooper"),
        ("de", "Lotte Jonas Greta Emil Frieda Matze Anni Jürgen Svenja Ole"),
        ("ru", "Катя Миша Оля Дима Настя Лёша Вера Гриша Соня Паша"),
        ("fr", "Chloé Rémi Manon Gaspard Inès Hugo Margot Léon"),
        ("es", "Lucía Mateo Paloma Nacho Inma Rafa Pilar Chema"),
        ("vn", "Linh Minh Trang Khoa Mai Phong Lan Quang Thu Nam"),
        ("pt", "Bia Tiago Inês Duarte Rita Nuno"),
        ("it", "Giulia Enzo Chiara Beppe Viola Nico"),
        ("jp", "Yuki Haru Aoi Sora Mei Riku"),
        ("tr", "Elif Emre Defne Can Zehra Kerem"),
    ];

    static readonly string[] nicknames =
        ["", " Chili", " BBQ", " Lime", " Mochi", "_grill", " Ember", " Miso", " Pepper", "77", " Tofu", " Basil", "_chef"];

    /// <summary>
    /// The level is the least that a member needs. Teams are filled from top to bottom, so earlier
    /// ones have the first choice of residents.
    /// </summary>
    static readonly (string Name, string Description, string Country, int Level)[] teams =
    [
        ("Night Market", "Lanterns on, grills hot. All welcome!", "US", 20),
        ("Smoke Signals", "We answer every call for lives", "US", 20),
        ("Slow Cookers", "No rush, no rules, just skewers", "US", 20),
        ("Pit Masters", "Daily players who open every chest", "US", 100),
        ("Glutnest", "Gemütlich grillen, gern helfen", "DE", 20),
        ("Spießgesellen", "Wir öffnen jede Truhe", "DE", 50),
        ("Шашлычная", "Делимся жизнями каждый день", "RU", 20),
        ("Угольки", "Маленькие, но горячие", "RU", 50),
        ("Les Brochettes", "Entraide et bonne humeur", "FR", 20),
        ("La Parrilla", "Siempre hay sitio en la mesa", "ES", 20),
        ("Xiên Que", "Vui là chính", "VN", 20),
        ("Phố Nướng", "Chơi mỗi ngày", "VN", 50),
        ("Espetada", "Há sempre lugar para mais um", "PT", 20),
        ("Arrosticini", "Uno tira l'altro", "IT", 20),
        ("Yakitori Club", "Salt or sauce? Both.", "JP", 20),
        ("Mangal Keyfi", "Köz hazır, sen de gel", "TR", 20),
    ];

    sealed record Resident(long Id, string Country, int Level);

    public static void Found(Sql db, string folder, long now)
    {
        // Every new database gets the same people, so that pictures and tests repeat.
        var random = new Random(12);
        FoundTeams(db, random, [.. Enumerable.Range(0, Population).Select(number => MoveIn(db, random, number, now))], now);
        // Setting the clock of the residents back makes CatchUp fill earlier monthly boards too,
        // as far as its own limit allows. Teams are founded before that, since team events and
        // lives need members.
        db.Run($"update meta set residents_at = {StartOfMonth(MonthOf(now) - PastMonths)}");
        Residents.CatchUp(db, now);
        WriteWelcome(Path.Combine(folder, GlobalMail.FileName));
    }

    static Resident MoveIn(Sql db, Random random, int number, long now)
    {
        var (country, names) = neighbourhoods[number % neighbourhoods.Length];
        string[] given = names.Split(' ');
        // The counts of names and nicknames share no factor, so no pair comes twice.
        int turn = number / neighbourhoods.Length;
        // Number 25 is in neighbourhood 5 (vn) with turn 2, which gives Trang and nickname (2 + 5)
        // % 13 = 7: "Trang Miso".
        string name = given[turn % given.Length] + nicknames[(turn + number % neighbourhoods.Length) % nicknames.Length];

        // Squaring makes low zeal common and high zeal rare. A draw of 0.5 gives 0.25, so a level
        // from 78 to 97 and between 2 and 4 wins a day. Levels range from 8 to 306.
        double zeal = Math.Pow(random.NextDouble(), 2);
        int level = 8 + (int)(zeal * 280) + random.Next(20);
        // Each number has a block of a million ids to itself, so no two residents can collide:
        // number 25 gets one from 125,000,000 to 125,999,999. The highest stays below 460 million
        // and fits the game's 32-bit ids.
        long id = 100_000_000 + number * 1_000_000L + random.Next(1_000_000);
        int badge = level > 60 && random.Next(2) == 0 ? random.Next(Badges) : -1;
        int effect = level > 40 && random.Next(3) == 0 ? random.Next(NameEffects) : 0;
        // No device is stored, which is why Players.SenderOf refuses requests in a resident's
        // name.
        db.Run($"""
            insert into players (id, name, avatar, frame, badge, effect, country, seen)
            values ({id}, {name}, {random.Next(Avatars)}, {random.Next(level > 40 ? Frames : Frames / 2)}, {badge}, {effect}, {country}, {now});
            insert into residents (player, number, first_level, wins_a_day, since)
            values ({id}, {number}, {level}, {1 + zeal * 4 + random.NextDouble() * 2}, {now})
            """);
        return new Resident(id, country, level);
    }

    /// <summary>Every team keeps free places, and some residents stay without one to join the teams that players found.</summary>
    static void FoundTeams(Sql db, Random random, List<Resident> free, long now)
    {
        foreach (var (index, (name, description, country, level)) in teams.Index())
        {
            int size = index % 3 == 0 ? 30 : 20;
            // Compatriots come first, then others in the order they moved in. The draw allows 9 to
            // 15 members for 20 places and 9 to 22 for 30, so at least five places stay free.
            List<Resident> members = [.. free.Where(resident => resident.Level >= Math.Max(level, TeamLevel))
                .OrderByDescending(resident => country.Equals(resident.Country, StringComparison.OrdinalIgnoreCase))
                .Take(random.Next(9, size * 2 / 3 + 3))];
            // The member with the highest level leads, so at least one free resident must meet the
            // team's level. The new id is needed to add the members.
            long id = db.Row<long>($"""
                insert into teams (name, folded_name, description, logo, country, size, level, founded, leader)
                values ({name}, {Names.Fold(name)}, {description}, {index % Logos}, {country}, {size}, {level}, {now - random.Next(40, 200) * Day},
                    {members.MaxBy(member => member.Level)!.Id})
                returning id
                """);
            foreach (var member in members) Teams.Add(db, id, member.Id, member.Level);
            // Keeps a resident from being put into a second team.
            free.RemoveAll(members.Contains);
        }
        // Members come first, because the team's total is summed from them. Residents.Climb uses
        // the same formula for HelpSend on the profile card, so change both together.
        db.Run($"""
            update members set helps = level / 4 + player % 9;
            update teams set helps = (select sum(helps) from members where team = teams.id)
            """);
    }

    static void WriteWelcome(string file)
    {
        // A mail.json that is already in the folder is kept, even when the database is new.
        if (File.Exists(file)) return;
        // These names must match the JSON keys of Letter. No time is given, so the letter does not
        // expire.
        var welcome = new
        {
            _id = "welcome", name = "Tavolix", ava = 7, title = "Welcome to the market!",
            content = "The grills are hot and the customers are waiting. Win levels to climb the boards, and join a team to share lives. Enjoy!",
        };
        File.WriteAllText(file, JsonSerializer.Serialize(new[] { welcome }, new JsonSerializerOptions { WriteIndented = true }));
    }
}
