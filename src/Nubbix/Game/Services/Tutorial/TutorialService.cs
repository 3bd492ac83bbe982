using Nubbix.Game.Services.Bootstrap;
using Nubbix.Services.Analytics;
using Nubbix.Services.RemoteConfig;
using Nubbix.Services.Saving;

namespace Nubbix.Game.Services.Tutorial;

/// <summary>Remembers which guided first uses the player has been through.</summary>
public sealed class TutorialService(
    IAnalyticsService analytics, IRemoteConfigService remoteConfig, ISavingService saving, SignalBus signals, Log log) : ITutorialService
{
    private const TutorialStep DefaultFinalStep = TutorialStep.EnergyContext;

    private static readonly TutorialStep[] ContextSteps =
        [TutorialStep.MoodContext, TutorialStep.SatietyContext, TutorialStep.HygieneContext, TutorialStep.EnergyContext];

    /// <summary>What the player learns with the pet itself.</summary>
    private static readonly TutorialStep[] CareSteps =
    [
        .. ContextSteps,
        TutorialStep.Squishing, TutorialStep.Feeding, TutorialStep.FridgeOpening, TutorialStep.SubstanceChoosing, TutorialStep.Melting,
        TutorialStep.Cleaning, TutorialStep.Washing, TutorialStep.Sleeping, TutorialStep.TimeSkip,
    ];

    /// <summary>The wardrobe explains itself. Nobody has been through these: whoever plays when one of them comes is shown it then.</summary>
    private static readonly TutorialStep[] MissingSteps = [TutorialStep.CustomizationScreen];

    /// <summary>Before there were films, saves said that their first lesson was over.</summary>
    private const string FilmsExist = "FilmsExist";

    private ISaveContainer<Dictionary<string, bool>> _steps = null!;
    private bool _skipTutorial;
    private bool _isReopened;

    /// <summary>The steps that together open the rest of the game.</summary>
    public IReadOnlyList<TutorialStep> GameFlowSteps { get; private set; } = [DefaultFinalStep];

    public void Bootstrap()
    {
        _steps = saving.GetPackage("TUTORIAL", new Dictionary<string, bool>());
        GameFlowSteps = [ReadFinalStep()];
        _skipTutorial = remoteConfig.GetValue("skipTutorial").BoolValue;

        // whoever came past the first lessons before they existed has looked after the pet for long
        if (IsGameFlowTutorialCompleted() && !ContextSteps.All(step => _steps.Item.ContainsKey($"{step}")))
            Remember(CareSteps);
        foreach (var step in MissingSteps)
            _steps.Item.Remove($"{step}");
        if (_steps.Item.TryAdd(FilmsExist, true))
            _steps.Item.Remove($"{TutorialStep.VideoRecordingScreenOpen}");
        signals.Subscribe<GameBootstrappedSignal>(CatchUpOnMiniGames);
    }

    public bool IsStepCompleted(TutorialStep step)
    {
        if (MissingSteps.Contains(step) && !(_isReopened && step == TutorialStep.CustomizationScreen))
            return true;
        var name = Enum.GetName(step)!;
        if (_skipTutorial)
            _steps.Item[name] = true;
        return _steps.Item.GetValueOrDefault(name);
    }

    public void Reopen()
    {
        (_skipTutorial, _isReopened) = (false, true);
        _steps.Item.Clear();
        Remember(CareSteps);
    }

    public void SetStepCompleted(TutorialStep step)
    {
        if (IsStepCompleted(step))
            return;
        _steps.Item[step.ToString()] = true;
        analytics.TrackEvent("tutorial", $"{step.ToString().ToLowerInvariant()}_completed");
        signals.Fire(new TutorialStepCompleted(step));
        if (GameFlowSteps.Contains(step) && IsGameFlowTutorialCompleted())
            signals.Fire<GameFlowTutorialCompleted>();
        // nobody is taught the same twice, not even after a power cut
        saving.Save();
    }

    /// <summary>Asked in every frame, it leaves nothing to collect.</summary>
    public bool IsGameFlowTutorialCompleted()
    {
        for (var i = 0; i < GameFlowSteps.Count; i++)
        {
            if (!IsStepCompleted(GameFlowSteps[i]))
                return false;
        }
        return true;
    }

    /// <summary>Nobody has learnt anything just now, so nobody hears of it.</summary>
    private void Remember(IEnumerable<TutorialStep> steps)
    {
        foreach (var step in steps)
            _steps.Item[step.ToString()] = true;
    }

    private TutorialStep ReadFinalStep()
    {
        var text = remoteConfig.GetValue("finalTutorialStep").StringValue;
        if (Enum.TryParse<TutorialStep>(text, out var step) && Enum.IsDefined(step))
            return step;
        log.Error($"finalTutorialStep names no step: \"{text}\". It is {DefaultFinalStep}");
        return DefaultFinalStep;
    }

    /// <summary>The game may have been closed between the first mini game and the return to their screen.</summary>
    private void CatchUpOnMiniGames()
    {
        if (IsStepCompleted(TutorialStep.MiniGameOpening))
            SetStepCompleted(TutorialStep.MiniGameScreenShownAfterGameOpening);
    }
}
