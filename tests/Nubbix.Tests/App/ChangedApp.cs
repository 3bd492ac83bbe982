using Nubbix.App;

namespace Nubbix.Tests.App;

/// <summary>The whole game with some of its services replaced.</summary>
public sealed class ChangedApp(Action<Container> change) : SceneTemplate
{
    public override void Build(Scene scene)
    {
        new AppScene { StartsAfterLessons = true }.Build(scene);
        change(scene.Container);
    }
}
