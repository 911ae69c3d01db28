namespace Ginkgo;

/// <summary>An <see cref="InputField"/> under the name by which it goes beside an <see cref="SdfTextUI"/>.</summary>
public sealed class SdfTextInputField : InputField;
