/*
 * Plays one mini game to a level up, follows the screens home over the level map, then opens the
 * map from the header and scrolls it to both ends. Click, Pull and Wait advance the game by
 * stepping the host, so time passes only while they or Run are working. Click and Find go by
 * button names, while screens are recognised by type. A condition given to Wait may itself click
 * or drag, and is then repeated until it holds.
 */
using System.Numerics;
using System.Text.Json.Nodes;
using Engine.Desktop;
using Nubbix.App;
using Nubbix.Configs.RemoteConfig;
using Nubbix.Game.LevelMap;
using Nubbix.Game.MiniGames;
using Nubbix.Game.Services.Experience;
using Nubbix.Game.Services.MiniGames;
using Nubbix.Game.Vivarok;
using Nubbix.Play.Gallery;
using Nubbix.UI;
using Nubbix.UI.LevelMap;
using Nubbix.UI.Vivarok;

namespace Nubbix.Play.Games;

/// <summary>Tests the flow from a mini game through the level map to the level's rewards, and scrolling the map, in a real window.</summary>
[Collection(OneAtATime.Windows)]
public sealed class LevelMapTests : IDisposable
{
    private readonly WindowHost _host = new(new AppScene { StartsAfterLessons = true }, options: new DesktopOptions("Nubbix") { IsOffscreen = true, Size = (405, 720) });

    private StackNavigator Screens => _host.Game.Container.Resolve<StackNavigator>(NavigatorId.RootScreens);
    /// <summary>
    /// HasAppeared keeps this false while the screen is still coming in, when clicks could come too
    /// early.
    /// </summary>
    private bool IsHome => Screens.Current is VivarokScreen { HasAppeared: true } && _host.Game.Scenes.Find(HomeScene.Name) is not null;

    public void Dispose() => _host.Dispose();

    [Fact]
    public void A_level_up_leads_through_the_map_and_rewards_and_the_header_opens_the_whole_map()
    {
        var game = _host.Game.Container;
        // Must be set before the first frames run, so that start-up sees it. The steps of 5 and
        // 10,000 let a score of 40 reach level 2, as asserted below, with the next one far away.
        game.Resolve<RemoteConfigDefaults>().GetDefaults()["levelsExperience"] = new JsonArray(0, 5, 10_000);
        Wait(() => IsHome, "the pet", frame: 0.05f);
        Click("MiniGames");
        var play = $"{game.Resolve<IMiniGamesService>().ActiveGames[0]}";
        Click(play);
        Wait(() => _host.Game.Scenes.Find(play) is not null && Screens.Current is null, play);
        _host.Run(1, frame: 0.2f);
        // Ends the round through the managers in the game scene's own container, so the test needs
        // no skill at the game.
        _host.Game.Do(() =>
        {
            var container = _host.Game.Scenes.Find(play)!.Container;
            container.Resolve<IMiniGameManager>().StartGame();
            container.Resolve<IMiniGameProgressManager>().AddScore(40);
            container.Resolve<IMiniGameManager>().GameOver();
        });
        Click("Close");

        // Remembers the map across checks, since it may be gone by the time the pet is back.
        // Without it, reaching home by another way would pass.
        var hasSeenMap = false;
        Wait(() =>
        {
            hasSeenMap |= Screens.Current is LevelMapScreen;
            // Each check clicks at most one button on a reward screen that has fully appeared.
            // "Again" is left out because it would lead into another round instead of home.
            if (Screens.Current is { HasAppeared: true } and not (VivarokScreen or LevelMapScreen) && Screens.Current.Node.GetInChildren<Button>().LastOrDefault(button => button.CanBeClicked && button.Node.Name != "Again") is { } take)
                _host.Click(take.Rect.MiddleOnScreen, frame: 0.2f);
            return hasSeenMap && IsHome;
        }, "the way home over the map");
        Assert.Equal(2, game.Resolve<IExperienceService>().Level);

        _host.Run(1, frame: 0.2f);
        _host.Click(game.Resolve<Header>().ExperienceBar.Rect.MiddleOnScreen, frame: 0.1f);
        Wait(() => Screens.Current is LevelMapScreen { HasAppeared: true }, "the map");
        _host.Run(1, frame: 0.2f);
        Album.Keep(_host, "map-first");
        var scroll = ((LevelMapScreen)Screens.Current!).Scroll;
        // Each check drags once and then reads the position, so the number of drags adapts to the
        // length of the map.
        Wait(() => Pull(from: 1000, to: 300) && scroll.Part.Y > 0.999f, "the last level");
        _host.Run(1, frame: 0.2f);
        Album.Keep(_host, "map-last");
        Wait(() => Pull(from: 300, to: 1000) && scroll.Part.Y < 0.001f, "the first level");
        _host.Click(game.Resolve<Header>().CloseButton.Rect.MiddleOnScreen, frame: 0.1f);
        Wait(() => IsHome && _host.Game.Scenes.Find(LevelMapScene.Name) is null, "home");
    }

    /// <summary>
    /// Returns true just so that it can stand before &amp;&amp; in a condition. The y values go
    /// beyond the 720 of the window's height, so they are in screen units and not window pixels.
    /// </summary>
    private bool Pull(float from, float to)
    {
        _host.Drag(new Vector2(500, from), new Vector2(500, to), frames: 5);
        return true;
    }

    /// <summary>Waits for the topmost button with this name to appear and settle, then clicks it.</summary>
    private void Click(string name)
    {
        Wait(() => Find(name) is not null, name);
        _host.Run(1, frame: 0.25f);
        _host.Click(((RectNode)Find(name)!).MiddleOnScreen, frame: 0.1f);
    }

    /// <summary>
    /// Takes the last match over all scenes, which favours buttons added later, and skips those
    /// that can't be clicked at present.
    /// </summary>
    private Node? Find(string name) =>
        _host.Game.Scenes.All.SelectMany(scene => scene.Root.GetInChildren<Button>()).LastOrDefault(button => button.Node.Name == name && button.CanBeClicked)?.Node;

    private void Wait(Func<bool> condition, string what, float frame = 0.2f)
    {
        // Counts game time and not real time: 90 seconds are about 450 frames of 0.2. The
        // condition is checked before the first step, so one that already holds costs no frame.
        // Frames run inside the condition, as by Pull, aren't counted.
        for (var waited = 0f; !condition(); waited += frame)
        {
            Assert.True(waited < 90, $"{what} never came; there is {Screens.Current}");
            _host.Step(frame);
        }
    }
}
