/*
 * Initialize connects the listeners and starts Open, which waits for the intro before it starts
 * the game and the stages. Losing the last hit point pauses the stages, and Respawn resumes them
 * after another intro.
 */
using Nubbix.Game.MiniGames.StuffNinja.Stages;
using Nubbix.UI.MiniGames.StuffNinja;

namespace Nubbix.Game.MiniGames.StuffNinja;

/// <summary>Starts throwing when the player is ready, and ends the round when no hit points are left.</summary>
public sealed class GameDirector(
    IMiniGameManager game, IMiniGamesEventsProvider phases, HitPointsManager hitPoints, StagesManager stages, Intro intro, Waits waits) : IInitializable, IRespawnHandler
{
    public void Initialize()
    {
        phases.AddHandler(this);
        hitPoints.OnHitPointsChange.AddListener(HandleHitPointsChange);
        waits.Forget(Open);
    }

    public async Task Respawn()
    {
        // AddHitPoints clamps, so this refills from any value. The event it raises carries 3,
        // which HandleHitPointsChange ignores.
        hitPoints.AddHitPoints(HitPointsManager.MaxHitPoints);
        await intro.Present();
        stages.Resume();
    }

    private async Task Open()
    {
        await intro.Present();
        game.StartGame();
        await stages.Run();
    }

    private void HandleHitPointsChange(int left)
    {
        if (left > 0)
            return;
        stages.Pause();
        game.GameOver();
    }
}
