namespace Nubbix.Utils;

/// <summary>Maps the values of an enum to scene names.</summary>
public class ScenesConfig<T>(params (T Type, string SceneName)[] typesToNames) where T : struct, Enum
{
    public string? GetSceneNameOf(T type) => Array.Find(typesToNames, entry => entry.Type.Equals(type)).SceneName;
}
