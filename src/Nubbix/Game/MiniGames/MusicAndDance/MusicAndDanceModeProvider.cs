using Nubbix.Services.RemoteConfig;

namespace Nubbix.Game.MiniGames.MusicAndDance;

/// <summary>Raises the difficulty every second while the notes are moving.</summary>
public sealed class MusicAndDanceModeProvider(IRemoteConfigService remoteConfig, IMiniGameManager game, Waits waits, Log log) : IInitializable
{
    public MusicAndDanceParameters MusicAndDanceParameters { get; private set; } =
        remoteConfig.GetValue("musicAndDanceParameters").Parse<MusicAndDanceParameters>(parameters => parameters.NotesSpeed > 0) ?? new(2, 0.01f, 1, 0.005f, 5);

    /// <summary>True while the tutorial holds the notes still.</summary>
    public bool IsMovementStoppedForTutorial { get; set; }

    /// <summary>Whether the "easy" mode is configured. It has no effect on gameplay.</summary>
    public bool MusicAndDanceEasyMode { get; private set; }

    public bool IsMoving => !game.IsPaused && !IsMovementStoppedForTutorial;

    public void Initialize()
    {
        var difficulty = remoteConfig.GetValue("musicAndDanceDifficulty").StringValue;
        if (difficulty is not ("easy" or "normal"))
            log.Error("Unknown Music&Dance difficulty mode!");
        MusicAndDanceEasyMode = difficulty == "easy";
        waits.Forget(Counter);
    }

    /// <summary>Waits until the notes move, and then for the given seconds. If the notes stand still at the end, it starts over.</summary>
    public async Task Delay(Func<float> seconds)
    {
        do
        {
            await waits.Until(() => IsMoving);
            await waits.Delay(seconds());
        }
        while (!IsMoving);
    }

    private async Task Counter()
    {
        while (true)
        {
            MusicAndDanceParameters = MusicAndDanceParameters.Harder();
            await Delay(() => 1);
        }
    }
}
