namespace Nubbix.Tests;

/// A scene made of a few lines in a test.
public sealed class TestScene(Action<Scene> build) : SceneTemplate
{
    public override void Build(Scene scene) => build(scene);

    public static HeadlessHost Play(Action<Scene> build) => new(new TestScene(build));
}
