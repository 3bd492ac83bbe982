namespace Engine;

/// <summary>What a node is built from: components and further nodes.</summary>
public interface IPart;
