using Nubbix.Game.Vivarok.StateMachine.States;

namespace Nubbix.Tests.Pet;

public class HomeTests
{
    [Fact]
    public void The_home_scene_starts_with_an_idle_pet_and_no_errors()
    {
        using var game = new PetGame();
        game.Host.Run(3);
        Assert.IsType<IdleState>(game.Machine.CurrentState);
        Assert.DoesNotContain(game.Host.Log, entry => entry.Level == LogLevel.Error);
    }
}
