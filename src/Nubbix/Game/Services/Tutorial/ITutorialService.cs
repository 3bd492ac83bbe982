namespace Nubbix.Game.Services.Tutorial;

public interface ITutorialService
{
    void Bootstrap();

    /// <summary>For testing lessons: marks the care lessons as completed and resets all others.</summary>
    void Reopen();

    bool IsStepCompleted(TutorialStep step);
    void SetStepCompleted(TutorialStep step);
    bool IsGameFlowTutorialCompleted();
}
