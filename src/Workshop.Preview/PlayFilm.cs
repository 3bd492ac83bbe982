using System.Numerics;
using Nubbix.Game.Services.MiniGames;
using Nubbix.Utils;

namespace Workshop.Preview;

/// <summary>A mini game, photographed after each wait. A click follows: in the middle, or where the wait says ("0.8@600,300").</summary>
internal static class PlayFilm
{
    private const int Columns = 5;
    private const float Frame = 1 / 30f;

    public static void Save(string name, string file, string[] waits)
    {
        using var home = new HomeStudio();
        home.Host.Game.Do(() => Command.Create<MiniGameLoadCommand>(home.Home.Resolve<Container>()).WithParams(new(Enum.Parse<MiniGameType>(name), IgnoreEnergy: true)).Execute());
        while (home.Host.Game.Scenes.Find(name) is null)
            home.Host.Step(Frame);
        home.Host.Run(1.5, Frame);

        var (width, height) = ((int)Camera.Screen.X, (int)Camera.Screen.Y);
        using var poster = new Poster(width * Math.Min(Columns, waits.Length), height * ((waits.Length + Columns - 1) / Columns));
        foreach (var (number, wait) in waits.Index())
        {
            var parts = wait.Split('@', ',').Select(part => float.Parse(part, System.Globalization.CultureInfo.InvariantCulture)).ToArray();
            home.Host.Run(parts[0], Frame);
            poster.Add(home.Host.TakePhoto(), number % Columns * width, number / Columns * height);
            home.Host.Click(parts is [_, var x, var y] ? new Vector2(x, y) : Camera.Screen / 2);
        }
        poster.Save(file);
    }
}
