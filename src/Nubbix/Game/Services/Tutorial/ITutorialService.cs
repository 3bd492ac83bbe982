namespace Nubbix.Game.Services.Tutorial;

public interface ITutorialService
{
    void Bootstrap();

    /// <summary>For trying out lessons: the player knows how to care for the pet, and learns all else anew.</summary>
    void Reopen();

    bool IsStepCompleted(TutorialStep step);
    void SetStepCompleted(TutorialStep step);
    bool IsGameFlowTutorialCompleted();
}
