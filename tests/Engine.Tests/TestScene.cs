namespace Engine.Tests;

/// <summary>A scene template that a test builds with a callback.</summary>
public sealed class TestScene(Action<Scene> build, string? parent = null) : SceneTemplate
{
    public override string? ParentScene => parent;

    public override void Build(Scene scene) => build(scene);

    public static HeadlessHost Play(Action<Scene> build) => new(new TestScene(build));
}
