namespace Nubbix.Game.MiniGames.MusicAndDance.Hall;

/// <summary>Lights the floor tiles: on every beat each tile changes to the next of four colours, and half of the tiles flash.</summary>
public sealed class TileLights(MusicAndDanceMusicPlayer music) : Component
{
    private const float FlareTime = 0.4f;

    /// <summary>The tile shader. A tile's vertex colour selects its first light colour: red for _Light0, green for _Light1, blue for _Light2, otherwise _Light3.</summary>
    private static readonly Shader Tiles = new("dance tiles", """
        uniform vec4 _Light0, _Light1, _Light2, _Light3;
        uniform float _Beat, _Flare;

        void surface(inout Surface s)
        {
            float number = vertexColor.r > 0.5 ? 0.0 : vertexColor.g > 0.5 ? 1.0 : vertexColor.b > 0.5 ? 2.0 : 3.0;
            float light = mod(number + _Beat, 4.0);
            s.color = light < 0.5 ? _Light0 : light < 1.5 ? _Light1 : light < 2.5 ? _Light2 : _Light3;
            s.glow = mod(light, 2.0) < 0.5 ? 0.4 + 0.4 * _Flare : 0.14;
        }
        """);

    private readonly Material _material = new(Tiles) { Gloss = 0.7f };
    private float _flare;
    private int _beat;

    protected override void OnWake()
    {
        for (var i = 0; i < 4; i++)
            _material.Set($"_Light{i}", HallLights.Colours[i]);
        foreach (var tiles in Node.GetInChildren<MeshRenderer>())
            (tiles.Material, tiles.CastsShadow) = (_material, false);
        music.OnBeat.AddListener(() =>
        {
            _material.Set("_Beat", ++_beat % 4);
            _flare = 1;
        });
    }

    protected override void OnUpdate()
    {
        _flare = Math.Max(0, _flare - Clock.Delta / FlareTime);
        _material.Set("_Flare", _flare);
    }
}
