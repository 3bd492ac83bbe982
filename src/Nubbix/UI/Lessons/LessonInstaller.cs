using Nubbix.Game.Services.Tutorial;

namespace Nubbix.UI;

public static class LessonInstaller
{
    /// <summary>
    /// A guided first use, with a hand of its own over the given node. Once the player has been through the step, nothing is
    /// bound: the feature knows nothing of its lesson.
    /// </summary>
    public static void AddLesson<T>(this Container container, TutorialStep step, Node place, float patience = 3, Voice voice = Voice.Lesson) where T : class
    {
        if (!container.Resolve<ITutorialService>().IsStepCompleted(step))
            container.AddGuide<T>(place, patience, voice);
    }

    /// <summary>The same for one that knows by itself when it is needed.</summary>
    public static void AddGuide<T>(this Container container, Node place, float patience = 3, Voice voice = Voice.Lesson) where T : class
    {
        var hand = HelpingHand.Template(patience, voice);
        place.Add(hand);
        container.Value(hand.Get<HelpingHand>()!, onlyFor: typeof(T));
        container.Single<T>();
    }
}
