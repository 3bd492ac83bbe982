namespace Engine;

/// <summary>Builds a scene: adds nodes to its root and binds services in its container.</summary>
public abstract class SceneTemplate
{
    /// <summary>Name of a loaded scene whose world and services this scene shares, or null.</summary>
    public virtual string? ParentScene => null;

    /// <summary>Preloads large assets asynchronously, so that a loading screen keeps animating and Build finds them cached.</summary>
    public virtual Task Prepare(Content content) => Task.CompletedTask;

    public abstract void Build(Scene scene);
}
