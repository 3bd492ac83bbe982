using Corvadel.Navigation.Base;
using Engine.Desktop;
using Nubbix.UI;
using Nubbix.UI.Filming;
using Nubbix.UI.Tabs;

namespace Workshop.Preview;

/// <summary>Takes a screenshot of any screen, opened over the home scene.</summary>
internal static class ScreenPhoto
{
    private const double Pause = 0.5;

    /// <summary>Setup commands that make the pet look as if it had been cared for over several days. A need above 0.9 would show a toast.</summary>
    private static readonly string[] HealthyPet = ["Level=9", "Mood=0.9", "Satiety=0.8", "Washing=0.9", "Energy=0.7"];

    /// <summary>Clicks on the video recording screen that make a short video of the pet: start recording, pause, open the result.</summary>
    private static readonly string[] Filming = ["4@360,148", "4@360,148", "1@584,148"];

    /// <summary>
    /// Opens the screen and waits 7 seconds, because some screens animate in gradually. If the screen closes sooner, returns a screenshot from shortly before it
    /// closed. Commands that are clicks or swipes (<see cref="Stroke"/>) run after the screen opens; "tabs" adds the tab bar, and "pull" stretches the pet's cheek.
    /// </summary>
    public static Photo Take(string name, params string[] commands)
    {
        using var home = new HomeStudio(hasTabs: name == nameof(MainScreen) || commands.Contains("tabs"));
        home.Do([.. HealthyPet, .. commands.Where(command => !Stroke.IsOne(command) && command is not ("pull" or "tabs"))]);
        LetToastsPass(home);
        var needsFilm = name is nameof(VideoProcessingScreen) or nameof(VideoPlaybackScreen);
        home.Host.Game.Do(() => ScreenOpener.Open(home.Home, needsFilm ? nameof(VideoRecordingScreen) : name));
        foreach (var stroke in (needsFilm ? Filming : commands.Where(Stroke.IsOne)).Select(Stroke.Parse))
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
        if (!commands.Contains("pull"))
            return photo;
        home.Pull();
        return home.Host.TakePhoto();
    }

    /// <summary>Waits until the toasts that the setup commands caused are gone. The next one follows within a frame or two, so one look between them isn't enough.</summary>
    private static void LetToastsPass(HomeStudio home)
    {
        for (var quietTime = 0.0; quietTime < 2 * Pause; quietTime = home.Host.Game.Scenes.All.Any(scene => scene.Root.GetInChildren<Toast>().Any()) ? 0 : quietTime + Pause)
            home.Run(Pause);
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
        throw new ArgumentException($"{name} did not open");
    }
}
