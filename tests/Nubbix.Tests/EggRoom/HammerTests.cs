using System.Numerics;
using Nubbix.Game.MiniGames.EggsRoom.States;
using Nubbix.Tests.Pet;

namespace Nubbix.Tests.EggRoom;

public class HammerTests
{
    [Fact]
    public void The_manual_hammer_breaks_the_chocolate_under_the_pointer_until_the_chest_appears()
    {
        using var game = new PetGame();
        var opener = new EggOpener(game);
        Assert.True(game.Host.RunUntil(() =>
        {
            opener.Play();
            return opener.State is ChocolateWrapperState;
        }, mostSeconds: 60));
        var machine = opener.Room!.Container.Resolve<EggsRoomStateMachine>();
        var egg = machine.OpenedEgg;
        game.Host.Do(() => machine.SetState(BaseState.GetStateCreator<ChocolateWrapperManualHummerState>()));
        var all = Left();

        // a click is too short for the hammer to swing, so it strikes after the release, but not if the next press comes before it hits
        game.Host.Run(1);
        game.Host.Click(egg.OnScreen - new Vector2(0, 160));
        game.Host.Run(0.5);
        game.Host.Click(egg.OnScreen - new Vector2(0, 160));
        game.Host.Run(0.5);
        Assert.Equal(all, Left());
        game.Host.Run(1);
        Assert.NotEqual(all, Left());

        game.Host.Game.Input.Down(Input.Mouse, egg.OnScreen);
        game.Host.Run(1.5f);
        Assert.InRange(Left(), all / 2, all - 1);
        game.Host.Game.Input.ReleaseAll();

        // holding the pointer to one side turns the egg and exposes more pieces
        game.Host.Game.Input.Down(Input.Mouse, egg.OnScreen);
        Assert.True(game.Host.RunUntil(() =>
        {
            game.Host.Game.Input.Move(Input.Mouse, egg.OnScreen + new Vector2(90, 180 * MathF.Sin((float)game.Host.SinceStart.TotalSeconds)));
            return opener.State is GetChestState;
        }, mostSeconds: 30), $"{Left()} of {all} are left");
        Assert.Equal(0, Left());

        int Left() => egg.Chocolate.Sum(group => group.Segments.Count);
    }
}
