using Engine.Desktop;
using Nubbix.Game.Services.MiniGames;
using Nubbix.Utils;

namespace Workshop.Preview;

/// <summary>A mini game, photographed after the wait before each stroke. Deeds before it may change how the game is tuned.</summary>
internal static class PlayFilm
{
    private const int Columns = 5;
    private const float Frame = 1 / 30f;

    public static void Save(string name, string file, string[] deeds)
    {
        var (width, height, photos) = ((int)Camera.Screen.X, (int)Camera.Screen.Y, deeds.Count(Stroke.IsOne));
        using var poster = new Poster(width * Math.Min(Columns, photos), height * ((photos + Columns - 1) / Columns));
        foreach (var (number, photo) in Take(name, deeds).Index())
            poster.Add(photo, number % Columns * width, number / Columns * height);
        poster.Save(file);
    }

    public static IEnumerable<Photo> Take(string name, string[] deeds)
    {
        using var home = new HomeStudio();
        home.Do(deeds.Where(deed => !Stroke.IsOne(deed)));
        home.Host.Game.Do(() => Command.Create<MiniGameLoadCommand>(home.Home.Resolve<Container>()).WithParams(new(Enum.Parse<MiniGameType>(name), IgnoreEnergy: true)).Execute());
        while (home.Host.Game.Scenes.Find(name) is null)
            home.Host.Step(Frame);
        home.Host.Run(1.5, Frame);

        foreach (var stroke in deeds.Where(Stroke.IsOne).Select(Stroke.Parse))
        {
            home.Host.Run(stroke.Wait, Frame);
            yield return home.Host.TakePhoto();
            home.Do(stroke, Frame);
        }
    }
}
