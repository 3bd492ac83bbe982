using System.Numerics;
using Nubbix.Game.Mechanics.Melting;
using Nubbix.Game.Services.Foods;

namespace Benchmarks;

/// <summary>Benchmarks melting the jelly with the most vertices.</summary>
public static class MeltingRows
{
    public static IEnumerable<Row> Run()
    {
        var content = new Content(new Log(), ContentFolder.Find());
        var jelly = FoodConfigSet.All.FoodConfigs.Select(food => content.Load<Model>(food.SubstancePrefab).Parts[0].Mesh!).MaxBy(mesh => mesh.Positions.Length)!;
        // melt slowly, so that the jelly lasts through all steps
        var melter = new Melter(jelly, new MelterSettingsConfig(FadeSpeed: 0.001f));
        yield return new($"a step of melting {jelly.Positions.Length} vertices of jelly", Measure.Median(1000, () => melter.Step(Vector3.UnitZ, 1 / 60f)), 1, "ms");
    }
}
