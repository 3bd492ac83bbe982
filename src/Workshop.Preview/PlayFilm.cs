using Engine.Desktop;
using Nubbix.Game.Services.MiniGames;
using Nubbix.Utils;

namespace Workshop.Preview;

/// <summary>Plays a mini game and takes a screenshot just before each click or swipe. Setup commands, such as config overrides, run first.</summary>
internal static class PlayFilm
{
    private const int Columns = 5;
    private const float Frame = 1 / 30f;

    public static void Save(string name, string file, string[] commands)
    {
        var (width, height, photos) = ((int)Camera.Screen.X, (int)Camera.Screen.Y, commands.Count(Stroke.IsOne));
        using var poster = new Poster(width * Math.Min(Columns, photos), height * ((photos + Columns - 1) / Columns));
        foreach (var (number, photo) in Take(name, commands).Index())
            poster.Add(photo, number % Columns * width, number / Columns * height);
        poster.Save(file);
    }

    public static IEnumerable<Photo> Take(string name, string[] commands)
    {
        using var home = new HomeStudio();
        home.Do(commands.Where(command => !Stroke.IsOne(command)));
        home.Host.Game.Do(() => Command.Create<MiniGameLoadCommand>(home.Home.Resolve<Container>()).WithParams(new(Enum.Parse<MiniGameType>(name), IgnoreEnergy: true)).Execute());
        while (home.Host.Game.Scenes.Find(name) is null)
            home.Host.Step(Frame);
        home.Host.Run(1.5, Frame);

        foreach (var stroke in commands.Where(Stroke.IsOne).Select(Stroke.Parse))
        {
            home.Host.Run(stroke.Wait, Frame);
            yield return home.Host.TakePhoto();
            home.Do(stroke, Frame);
        }
    }
}
