using Nubbix.Game.Vivarok.StateMachine.States;

namespace Nubbix.Tests.Pet;

public class HomeTests
{
    [Fact]
    public void The_pet_is_at_home_and_nothing_complains()
    {
        using var game = new PetGame();
        game.Host.Run(3);
        Assert.IsType<IdleState>(game.Machine.CurrentState);
        Assert.DoesNotContain(game.Host.Log, entry => entry.Level == LogLevel.Error);
    }
}
