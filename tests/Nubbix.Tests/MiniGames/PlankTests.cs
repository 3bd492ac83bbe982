using System.Numerics;
using Nubbix.Game.MiniGames.Plank;
using Nubbix.Game.MiniGames.Plank.States;
using Nubbix.Game.Services.MiniGames;
using Nubbix.Game.Services.Properties;
using Nubbix.Game.Services.Tutorial;
using Nubbix.Services.RemoteConfig;
using Nubbix.Tests.Services;
using Nubbix.UI.MiniGames;

namespace Nubbix.Tests.MiniGames;

/// <summary>Plays the plank game with the mouse, landing and missing planks.</summary>
public sealed class PlankTests
{
    private const double OneCrossing = 12;

    private readonly Random _random = new(3);

    [Fact]
    public void Planks_stopped_in_time_find_friends_and_an_unstopped_plank_loses_the_round()
    {
        using var arcade = Enter();
        var rounds = RandomRun.IsLong ? 200 : 10;
        for (var round = 1; round <= rounds; round++)
        {
            arcade.Game.Set(PropertyType.Energy, 1);
            var planks = round % 10 == 0 ? 70 : _random.Next(1, 6); // 70 planks are more than enough to find all the friends
            for (var plank = 0; plank < planks; plank++)
                Cross(arcade, error: _random.Range(-1.7f, 1.7f));
            var progress = arcade.Resolve<PlankProgressManager>();
            Assert.Equal(planks, progress.BuildingCounter);
            Assert.True(arcade.Score >= 2 * planks);
            // the first friend is on the sixth roof, and another one on every seventh after it
            Assert.Equal(planks < 6 ? 0 : Math.Min(9, 1 + (planks - 6) / 7), progress.ScoreMultiplier - 1);

            arcade.Host.Click(Camera.Screen / 2);
            Assert.True(arcade.Host.RunUntil(() => arcade.Modals.Current is MinigameCompleteModal, 20), $"no fall in round {round}");
            if (round % 2 == 0)
            {
                arcade.Answer("Go on");
                Cross(arcade, error: 0);
                Assert.Equal(planks + 1, progress.BuildingCounter);
                arcade.Exit();
                arcade.Answer("Leave");
            }
            arcade.PlayAgain();
        }
        Assert.Empty(arcade.Player.Errors);
    }

    [Fact]
    public void Taps_in_one_frame_at_a_wrong_time_or_in_a_pause_do_no_harm()
    {
        using var arcade = Enter();
        arcade.Host.Run(1);
        var input = arcade.Host.Game.Input;
        input.Down(1, Camera.Screen / 2);
        input.Down(2, Camera.Screen / 2);
        arcade.Host.Step();
        input.Up(1, Camera.Screen / 2);
        input.Up(2, Camera.Screen / 2);
        var plank = arcade.Resolve<StrapController>().Instance;
        var size = plank.Size;
        Assert.True(size > 0, "a tap moves nothing in its own frame");

        // the plank is still far too short to reach the next roof, so the tap is ignored
        arcade.Host.Click(Camera.Screen / 2);
        Assert.True(plank.Size > size);

        arcade.Exit();
        arcade.Host.Run(0.5);
        size = plank.Size;
        arcade.Host.Run(2);
        Assert.Equal(size, plank.Size);
        // after the pause the plank waits for a new tap
        arcade.Answer("Stay");
        Assert.Equal(size, plank.Size);
        arcade.Host.Click(Camera.Screen / 2);
        arcade.Host.Run(0.1);
        Assert.True(plank.Size > size);

        Assert.True(arcade.Host.RunUntil(() => plank.HasStopped));
        arcade.Host.Click(Camera.Screen / 2);
        var shown = arcade.Resolve<MiniGameOverlay>().Score;
        Assert.Equal((4, "0"), (arcade.Score, shown.Text)); // the points show once the plank has tipped over
        for (var tap = 0; tap < 40; tap++)
            arcade.Host.Click(Camera.Screen / 2);
        Assert.Equal(1, arcade.Resolve<PlankProgressManager>().BuildingCounter);
        Assert.Equal((4, "4"), (arcade.Score, shown.Text));
        Assert.Empty(arcade.Player.Errors);
    }

    [Fact]
    public void Planks_grow_evenly_if_the_server_sends_unreadable_settings()
    {
        using var arcade = Enter(container => container.Value<ISplitwell>(new Experiments(("_plankGameSettings", "5"))));
        var sizes = new HashSet<float>();
        for (var plank = 0; plank < 3; plank++)
        {
            Cross(arcade, error: 0);
            arcade.Host.Click(Camera.Screen / 2);
            arcade.Host.Run(0.5);
            sizes.Add(MathF.Round(arcade.Resolve<StrapController>().Instance.Size, 1));
            Assert.True(arcade.Host.RunUntil(() => arcade.Resolve<StrapController>().Instance.Size >= 11, 2));
            arcade.Host.Click(Camera.Screen / 2);
        }
        Assert.Single(sizes);
    }

    [Theory]
    [InlineData(new[] { 25f }, new[] { 19f, 13, 7, 1, 0 })]
    [InlineData(new[] { 25f, 8 }, new[] { 27f, 19, 13 })]
    [InlineData(new[] { 25f, 4, 5 }, new[] { 19f, 13 })]
    public void Friends_keep_their_distance_along_the_route_from_the_last_corner_behind_which_there_is_room(float[] steps, float[] places)
    {
        var (route, corner, direction) = (new Route(), Vector3.Zero, -Vector3.UnitZ);
        foreach (var step in steps)
        {
            route.Add(corner += step * direction);
            direction = PlankSpawnLevelManager.OtherThan(direction);
        }
        var behind = steps.Sum();
        Assert.Equal(places, places.Select(_ => behind = route.Behind(behind, 6)));
    }

    private static Arcade Enter(Action<Container>? change = null)
    {
        var arcade = new Arcade(MiniGameType.Plank, change, tuning: ("frequencyBoxSpawning", "7"));
        // record a best score, because a player who has never scored gets the tutorial round, in which they can't fall and which ends early
        arcade.Game.Resolve<IMiniGamesService>().GetBestScore(MiniGameType.Plank, 1);
        arcade.Game.Resolve<ITutorialService>().SetStepCompleted(TutorialStep.MiniGameScreenShownAfterGameOpening);
        arcade.Enter();
        return arcade;
    }

    /// <summary>Grows a plank until its tip is <paramref name="error"/> world units from the centre of the next roof, and crosses it.</summary>
    private static void Cross(Arcade arcade, float error)
    {
        var (machine, straps, progress) = (arcade.Resolve<MiniGamePlankStateMachine>(), arcade.Resolve<StrapController>(), arcade.Resolve<PlankProgressManager>());
        while (machine.CurrentState is PlankStartGameState)
            arcade.Host.Click(Camera.Screen / 2); // the loading screen may still block the click
        if (arcade.Play.IsPaused)
            arcade.Answer("Continue"); // a stage is over
        Assert.True(arcade.Host.RunUntil(() => machine.CurrentState is PlankStrapState, OneCrossing), "no new plank");

        var (landed, goal) = (progress.BuildingCounter, arcade.Resolve<PlankGameplayManager>().DistanceBetweenBuildings - StrapController.PositionOffset + error);
        arcade.Host.Click(Camera.Screen / 2);
        Assert.True(arcade.Host.RunUntil(() => straps.Instance.Size >= goal || straps.Instance.HasStopped, OneCrossing), "the plank doesn't grow");
        arcade.Host.Click(Camera.Screen / 2);
        Assert.Equal(landed + 1, progress.BuildingCounter);
        Assert.True(arcade.Host.RunUntil(() => machine.CurrentState is PlankStrapState, OneCrossing), "the crossing doesn't finish");
    }
}
