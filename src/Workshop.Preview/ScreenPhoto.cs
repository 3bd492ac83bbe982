using Corvadel.Navigation.Base;
using Engine.Desktop;
using Nubbix.UI.Filming;
using Nubbix.UI.Tabs;

namespace Workshop.Preview;

/// <summary>Any screen over the pet's home.</summary>
internal static class ScreenPhoto
{
    private const double Pause = 0.5;

    /// <summary>A pet that has been looked after for some days.</summary>
    private static readonly string[] GoodLife = ["Level=9", "Mood=0.95", "Satiety=0.8", "Washing=0.9", "Energy=0.7"];

    /// <summary>Films a few seconds, with a wink at their beginning: record, rest, and on to the film.</summary>
    private static readonly string[] Filming = ["4@360,148", "4@360,148", "1@584,148"];

    /// <summary>
    /// After some seconds, for some tell their story part by part; of what goes away earlier, as it was before.
    /// Strokes are done once it is open; "tabs" shows it with the tab bar.
    /// </summary>
    public static Photo Take(string name, params string[] deeds)
    {
        using var home = new HomeStudio(hasTabs: name == nameof(MainScreen) || deeds.Contains("tabs"));
        home.Do([.. GoodLife, .. deeds.Where(deed => !Stroke.IsOne(deed) && deed is not ("pull" or "tabs"))]);
        home.Run(1);
        var needsFilm = name is nameof(VideoProcessingScreen) or nameof(VideoPlaybackScreen);
        home.Host.Game.Do(() => ScreenWays.Open(home.Home, needsFilm ? nameof(VideoRecordingScreen) : name));
        foreach (var stroke in (needsFilm ? Filming : deeds.Where(Stroke.IsOne)).Select(Stroke.Parse))
        {
            home.Run(stroke.Wait);
            if (needsFilm)
                Wink(home);
            home.Do(stroke);
        }

        var screen = WaitFor(name.Split('/')[0], home);
        var (photo, earlier) = (home.Host.TakePhoto(), home.Host.TakePhoto());
        for (var left = 7.0; left > 0; left -= Pause)
        {
            home.Run(Pause);
            if (!screen.IsOpen)
                return earlier;
            (photo, earlier) = (home.Host.TakePhoto(), photo);
        }
        if (screen is VideoRecordingScreen)
        {
            Wink(home);
            return home.Host.TakePhoto();
        }
        if (!deeds.Contains("pull"))
            return photo;
        home.Pull();
        return home.Host.TakePhoto();
    }

    private static void Wink(HomeStudio home)
    {
        home.Host.Game.Input.Press(Key.Right);
        home.Run(0.4);
    }

    private static BaseScreen WaitFor(string name, HomeStudio home)
    {
        for (var left = 15.0; left > 0; left -= Pause)
        {
            home.Run(Pause);
            if (home.Host.Game.Scenes.All.SelectMany(scene => scene.Root.GetInChildren<BaseScreen>()).FirstOrDefault(screen => screen.GetType().Name == name) is { } screen)
                return screen;
        }
        throw new ArgumentException($"{name} doesn't open");
    }
}
