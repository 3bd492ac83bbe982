using Nubbix.Game.Services.Tutorial;

namespace Nubbix.UI;

public static class LessonInstaller
{
    /// <summary>
    /// A guided first use, with a hand of its own over the given node, and with arguments as for any service. Once the player has
    /// been through the step, nothing is bound: the feature knows nothing of its lesson.
    /// </summary>
    public static void AddLesson<T>(
        this Container container, TutorialStep step, Node place, float patience = 3, Voice voice = Voice.Lesson, params object[] arguments) where T : class
    {
        if (!container.Resolve<ITutorialService>().IsStepCompleted(step))
            container.AddGuide<T>(place, patience, voice, arguments);
    }

    /// <summary>The same for one that knows by itself when it is needed.</summary>
    public static void AddGuide<T>(this Container container, Node place, float patience = 3, Voice voice = Voice.Lesson, params object[] arguments) where T : class
    {
        var hand = HelpingHand.Template(patience, voice);
        place.Add(hand);
        container.Single<T>([hand.Get<HelpingHand>()!, .. arguments]);
    }
}
