using Engine.Desktop;

namespace Workshop.Preview;

/// <summary>A game that shows one model after the other, each in a scene and world of its own.</summary>
internal sealed class Studio(bool isFull = false) : IDisposable
{
    private const string Stage = "Stage";

    private readonly WindowHost _host = new(new Nowhere(), options: new("Preview") { IsOffscreen = true, Size = (72, 128), Quality = isFull ? Quality.Full : null });

    /// <summary>Of a baked model, such as "models/pet", or of any .glb file.</summary>
    public Photo Take(string name, Shot shot)
    {
        var file = File.Exists(name) ? Path.GetFullPath(name) : Path.Combine(ContentFolder.Find(), name + ".glb");
        if (!File.Exists(file))
            throw new FileNotFoundException($"There is no model {name}");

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

    private sealed class Nowhere : SceneTemplate
    {
        public override void Build(Scene scene)
        {
        }
    }
}
