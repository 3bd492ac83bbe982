using System.Numerics;
using Nubbix.Game.Services.MiniGames;
using Nubbix.Utils;

namespace Workshop.Preview;

/// <summary>
/// A mini game, photographed after each wait. A click follows: in the middle, or where the wait says ("0.8@600,300"); with a second
/// place it is a swipe ("0.8@300,200,500,200").
/// </summary>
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
            var from = parts.Length > 2 ? new Vector2(parts[1], parts[2]) : Camera.Screen / 2;
            var to = parts.Length > 4 ? new Vector2(parts[3], parts[4]) : from;
            home.Host.Press(from);
            home.Host.Step(Frame);
            home.Host.Move(to);
            home.Host.Release(to);
            home.Host.Step(Frame);
        }
        poster.Save(file);
    }
}
