namespace Nubbix.UI.Adverts;

/// <summary>While this covers the whole screen, nobody draws the scene behind it.</summary>
public sealed class SceneRest : Component
{
    [Inject] private readonly Scenes _scenes = null!;

    private Camera[] _resting = [];

    protected override void OnStart()
    {
        // the first scene holds the interface itself
        _resting = [.. _scenes.All.Skip(1).SelectMany(scene => scene.Root.GetInChildren<Camera>(withInactive: true)).Where(camera => camera is { Enabled: true, Target: null })];
        Set(false);
    }

    protected override void OnDisable() => Set(true);

    private void Set(bool isAwake)
    {
        foreach (var camera in _resting.Where(camera => !camera.IsDestroyed))
            camera.Enabled = isAwake;
    }
}
