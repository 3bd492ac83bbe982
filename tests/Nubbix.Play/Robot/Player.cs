using System.Diagnostics;
using System.Numerics;
using Engine.Desktop;
using Nubbix.App;
using Nubbix.Game.LevelMap;
using Nubbix.Game.Services.DailyReward;
using Nubbix.Game.Services.Experience;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Game.Vivarok;
using Nubbix.Play.Gallery;
using Nubbix.Services.Saving;
using Nubbix.UI.Rewards;

namespace Nubbix.Play.Robot;

/// <summary>The robot: runs the real executable on a virtual X display with its own data folder, sends mouse and key input and takes screenshots.</summary>
internal sealed class Player : IDisposable
{
    private const nuint F1 = 0xffbe, Escape = 0xff1b;

    private readonly VirtualScreen _screen = new(1600, 1440);
    private RunningGame? _game;
    private nuint _window;
    private (int Width, int Height) _size;
    private Vector2 _place;

    public static string Pictures { get; } = Path.Combine(AppContext.BaseDirectory, "pictures", "robot");

    public string DataHome { get; } = Directory.CreateTempSubdirectory("nubbix-player-").FullName;
    public string DataFolder => Path.Combine(DataHome, "nubbix");
    public RunningGame Game => _game!;

    /// <summary>
    /// Prepares a save at level 3 with the level rewards taken. "isDayTaken" also takes the daily gift; with "isLevelFull", the next gain of
    /// experience causes a level-up.
    /// </summary>
    public void HavePlayed(bool isDayTaken = true, bool isLevelFull = false)
    {
        Directory.CreateDirectory(DataFolder);
        using var host = new HeadlessHost(new AppScene { StartsAfterLessons = true }, start: DateTimeOffset.UtcNow, install: container => container.Instance(Engine.DataFolder.Open(DataFolder, container.Resolve<Log>())));
        Assert.True(host.RunUntil(() => host.Game.Scenes.Find(HomeScene.Name) is not null, frame: 0.1f));
        host.Do(() =>
        {
            var (experience, gifts) = (host.Game.Container.Resolve<IExperienceService>(), host.Game.Container.Resolve<ILevelsRewardsService>());
            while (experience.Level < 3)
                experience.AddExperience(experience.TargetXP);
            gifts.EnqueueRewardConfigFromLevelRewards();
            gifts.ApplyRewardConfigQueue();
            host.Game.Container.Resolve<ISavingService>().GetPackage(LevelMapFlowState.Package, -1).Item = experience.Level;
            if (isLevelFull)
                experience.AddExperience(experience.TargetXP - experience.CurrentXP);
            if (isDayTaken)
                host.Game.Container.Resolve<IDailyRewardService>().SetCurrentRewardTaken();
        });
        host.Game.Quit();
    }

    /// <summary>Starts the game, waits for the pet and returns the time taken. Unless "isNewcomer" is set, "--debug" skips the lessons and adds the debug panel.</summary>
    public TimeSpan Start(int width = 720, int height = 1280, bool isNewcomer = false, params string[] arguments)
    {
        var watch = Stopwatch.StartNew();
        _game?.Dispose();
        _game = new RunningGame(DataHome, _screen.Name, isNewcomer ? arguments : ["--debug", .. arguments]);
        Game.WaitFor("The pet is here");
        var time = watch.Elapsed;
        _window = _screen.Find("Nubbix");
        Resize(width, height);
        LookAt(true);
        if (!isNewcomer)
            ShowPanel(false);
        return time;
    }

    public void Resize(int width, int height)
    {
        _size = (width, height);
        _screen.Place(_window, width, height);
    }

    /// <summary>Gives the game window the focus, or takes it away.</summary>
    public void LookAt(bool game) => _screen.Focus(game ? _window : 0);

    /// <summary>Shows or hides the debug panel with F1. Retries, because a window that is just gaining focus misses the key.</summary>
    public void ShowPanel(bool isShown)
    {
        do
            _screen.Type(F1);
        while (Game.Find($"The debug panel is {(isShown ? "shown" : "hidden")}", mostSeconds: 3) is null);
    }

    public bool DoesSaverCome() => _screen.DoesSaverCome();

    public void PressEscape() => _screen.Type(Escape);

    public void PressX() => _screen.Close(_window);

    public void Press(Vector2 place)
    {
        Move(place);
        _screen.Press();
    }

    public void Release() => _screen.Release();
    public void Move(Vector2 place) => _screen.Move(ToWindow(_place = place));

    public void Click(Vector2 place)
    {
        Press(place);
        Thread.Sleep(50);
        Release();
        Thread.Sleep(100);
    }

    /// <summary>Clicks until the game logs the text, since a busy game may miss the first click.</summary>
    public void ClickUntil(Vector2 place, string said, double patience = 3) => Repeat(said, patience, () => Click(place));

    /// <summary>
    /// Clicks a reward card's gift box if it has one, otherwise its collect button. On a wardrobe item's card, a click anywhere else would open the item's preview.
    /// </summary>
    public void ClickRewardCard()
    {
        var hasBox = Game.Count(ExplodableButton.ShownMessage) > Game.Count(ExplodableButton.TappedMessage);
        // x = 295 hits the collect button both when it is centred and when it is beside "Try it on"
        Click(hasBox ? new Vector2(360, 870) : new Vector2(295, 556));
    }

    /// <summary>Repeats the action until the game logs the text, waiting "seconds" after each attempt.</summary>
    public void Repeat(string end, double seconds, Action act)
    {
        var watch = Stopwatch.StartNew();
        do
        {
            Assert.True(watch.Elapsed < TimeSpan.FromSeconds(60), $"The game never logged \"{end}\"");
            act();
        }
        while (Game.Find(end, seconds) is null);
    }

    /// <summary>Runs the action and waits until the picture at a position has changed and is stable.</summary>
    public void Expect(Vector2 appears, Action act)
    {
        const int reach = 30;
        var before = TakePhoto();
        act();
        var last = before;
        for (var i = 0; i < 100; i++)
        {
            Thread.Sleep(100);
            var now = TakePhoto();
            if (!now.IsPlain(appears, reach) && Album.Difference(before, now, appears, reach) > 0.02f && Album.Difference(last, now, appears, reach) < 0.001f)
                return;
            last = now;
        }
        Assert.Fail($"Nothing appeared at {appears}");
    }

    /// <summary>Presses and drags without releasing.</summary>
    public void Drag(Vector2 from, Vector2 to)
    {
        Press(from);
        Glide(to);
    }

    public void Glide(Vector2 to, int steps = 20)
    {
        var from = _place;
        for (var i = 1; i <= steps; i++)
        {
            Thread.Sleep(15);
            Move(Vector2.Lerp(from, to, i / (float)steps));
        }
    }

    public Photo TakePhoto() => _screen.TakePhoto(_size.Width, _size.Height);

    /// <summary>Waits "after" seconds, then takes and saves a screenshot.</summary>
    public Photo Keep(string name, double after = 0.6)
    {
        Thread.Sleep(TimeSpan.FromSeconds(after));
        var photo = TakePhoto();
        photo.Save(Path.Combine(Pictures, $"{name}.png"));
        return photo;
    }

    public void Dispose()
    {
        _game?.Dispose();
        _screen.Dispose();
        Directory.Delete(DataHome, recursive: true);
    }

    private Vector2 ToWindow(Vector2 place)
    {
        var scale = Math.Min(_size.Width / Camera.Screen.X, _size.Height / Camera.Screen.Y);
        return new Vector2(_size.Width, _size.Height) / 2 + (place - Camera.Screen / 2) * new Vector2(scale, -scale);
    }
}
