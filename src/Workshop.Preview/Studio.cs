using Engine.Desktop;

namespace Workshop.Preview;

/// <summary>An offscreen game that renders models one at a time, each in its own scene.</summary>
internal sealed class Studio(bool isFull = false) : IDisposable
{
    private const string Stage = "Stage";

    private readonly WindowHost _host = new(new EmptyScene(), options: new("Preview") { IsOffscreen = true, Size = (72, 128), Quality = isFull ? Quality.Full : null });

    /// <summary>Renders a baked model, such as "models/pet", or any .glb file.</summary>
    public Photo Take(string name, Shot shot)
    {
        var file = File.Exists(name) ? Path.GetFullPath(name) : Path.Combine(ContentFolder.Find(), name + ".glb");
        if (!File.Exists(file))
            throw new FileNotFoundException($"Model not found: {name}");

        var picture = new RenderTexture(shot.Size.Width, shot.Size.Height);
        var scenes = _host.Game.Scenes;
        var content = new Content(_host.Game.Log, Path.GetDirectoryName(file)!);
        var model = content.Load<Model>(Path.GetFileNameWithoutExtension(file));
        scenes.Register(Stage, () => new ModelScene(model, shot, picture));
        _host.Game.Do(() => scenes.Load(Stage, LoadMode.Single));
        while (scenes.Find(Stage) is null)
            _host.Step();
        _host.Step();
        var photo = _host.TakePhoto(picture);
        _host.Game.Do(() => scenes.Unload(Stage));
        _host.Step();
        return photo;
    }

    public void Dispose() => _host.Dispose();

    private sealed class EmptyScene : SceneTemplate
    {
        public override void Build(Scene scene)
        {
        }
    }
}
