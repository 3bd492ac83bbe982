using Nubbix.Game.MiniGames;
using Nubbix.Game.Services.MiniGames;
using Nubbix.Game.Services.Properties;
using Nubbix.UI.MiniGames;

namespace Nubbix.Tests.MiniGames;

public sealed class PlayTests
{
    [Fact]
    public void A_player_loses_goes_on_plays_again_and_comes_home_to_a_happier_pet()
    {
        using var arcade = new Arcade();
        arcade.Game.Set(PropertyType.Mood, 0.3f);
        arcade.Game.Set(PropertyType.Energy, 1);
        var multiplier = arcade.Game.Resolve<IMiniGamesService>().GetMultiplierForGame(arcade.Type);
        arcade.Enter();
        arcade.Hit(5);
        Assert.Equal(0.9f, arcade.Game.Level(PropertyType.Energy), 0.01f);

        arcade.Lose();
        arcade.Answer("Go on");
        arcade.Hit(3);
        Assert.Equal(8, arcade.Score);
        arcade.Lose();
        Assert.True(arcade.Host.RunUntil(() => arcade.Screens.Current is MiniGameRewardScreen, 8), "the offer to go on never ends");

        arcade.Answer("Again");
        arcade.TakeGifts();
        Assert.True(arcade.Host.RunUntil(() => arcade.IsPlaying && arcade.Score == 0), "no new play");
        arcade.Hit(5);
        arcade.Exit();
        arcade.Answer("Leave");
        arcade.Answer("Home");
        arcade.TakeGifts();
        Assert.True(arcade.Host.RunUntil(() => arcade.IsHome), "the player doesn't come home");
        arcade.Host.Run(1);

        Assert.Equal(0.3f + multiplier * (0.1f + 0.05f), arcade.Game.Level(PropertyType.Mood), 0.02f);
        Assert.Equal(8, arcade.Game.Resolve<IMiniGamesService>().GetBestScore(MiniGameType.Snake, 0));
        Assert.Empty(arcade.Player.Errors);
    }
}
