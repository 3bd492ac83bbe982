using Nubbix.Game.Services.Tutorial;

namespace Nubbix.UI;

public static class LessonInstaller
{
    /// <summary>
    /// Binds the lesson T and gives it its own tutorial hand, shown over the node "place"; "arguments" go to T's constructor. Binds nothing if the tutorial step is
    /// already completed. The feature being taught needs no reference to its lesson.
    /// </summary>
    public static void AddLesson<T>(
        this Container container, TutorialStep step, Node place, float idleSeconds = 3, PromptPriority priority = PromptPriority.Lesson, params object[] arguments) where T : class
    {
        if (!container.Resolve<ITutorialService>().IsStepCompleted(step))
            container.AddGuide<T>(place, idleSeconds, priority, arguments);
    }

    /// <summary>Like AddLesson, but always binds T, which decides for itself when to show the hand.</summary>
    public static void AddGuide<T>(this Container container, Node place, float idleSeconds = 3, PromptPriority priority = PromptPriority.Lesson, params object[] arguments) where T : class
    {
        var hand = HelpingHand.Template(idleSeconds, priority);
        place.Add(hand);
        container.Single<T>([hand.Get<HelpingHand>()!, .. arguments]);
    }
}
