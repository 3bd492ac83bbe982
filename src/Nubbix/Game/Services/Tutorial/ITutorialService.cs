namespace Nubbix.Game.Services.Tutorial;

public interface ITutorialService
{
    void Bootstrap();
    bool IsStepCompleted(TutorialStep step);
    void SetStepCompleted(TutorialStep step);
    bool IsGameFlowTutorialCompleted();
}
