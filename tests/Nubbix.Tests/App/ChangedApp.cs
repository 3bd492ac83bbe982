using Nubbix.App;

namespace Nubbix.Tests.App;

/// <summary>The whole game with some of its services replaced.</summary>
public sealed class ChangedApp(Action<Container> change) : SceneTemplate
{
    public bool HasAdverts { get; init; }

    public bool HasTabs { get; init; }

    public override void Build(Scene scene)
    {
        new AppScene { StartsAfterLessons = true, HasAdverts = HasAdverts, HasTabs = HasTabs }.Build(scene);
        change(scene.Container);
    }
}
