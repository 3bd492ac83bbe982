namespace Engine.Tests;

/// <summary>A scene made of a few lines in a test.</summary>
public sealed class TestScene(Action<Scene> build, string? parent = null) : SceneTemplate
{
    public override string? ParentScene => parent;

    public override void Build(Scene scene) => build(scene);

    public static HeadlessHost Play(Action<Scene> build) => new(new TestScene(build));
}
